using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows a translucent copy of a hero that grows, plays an animation and fades. It follows the hero or stays in one place.</summary>
public sealed class NFA_RoleGhost : NFInstantAction
{
    public enum OperationType { 跟随幻影, 固定幻影 }

    const float DefaultChangeTime = .3f, DefaultSize = 3;

    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnitName;

    [NFParam] public OperationType operationType;

    /// <summary>The animation, or a collecter with its name.</summary>
    [NFParam] public string animName_follow = "", animName_solid = "";

    [NFParam] public bool isLoop_follow, isLoop_solid;

    /// <summary>Seconds in which it appears, holds and vanishes.</summary>
    [NFFormula] public string? startChangeTime_follow, stateTime_follow, endChangeTime_follow, startChangeTime_solid, stateTime_solid, endChangeTime_solid;

    /// <summary>The animation plays once, after it has appeared.</summary>
    [NFParam] public bool startOverPlayAnim_follow, startOverPlayAnim_solid;

    /// <summary>The scale that it grows to, and that a fixed ghost vanishes at.</summary>
    [NFFormula] public string? changeSize_follow, changeSize_solid, endSize_solid;

    [NFReads<Vector3>] public string? offsetPos_follow, startPos_solid;
    [NFParam] public bool useTimeScaleCurve_follow, useTimeScaleCurve_solid;

    /// <summary>Play speed over the played share of the animation.</summary>
    [NFParam] public KeyedCurve? timeScaleCurve_follow, timeScaleCurve_solid;

    protected override void Run(object? arg)
    {
        if (UnitAtOrOwn(targetUnitName) is not NFRole { roleGhostControl: { } ghost } hero || hero.GetInfo() is not { destroyed: false }) return;
        if (operationType == OperationType.跟随幻影)
        {
            ghost.FollowPlay(
                TextOrCollecter(animName_follow), isLoop_follow, useTimeScaleCurve_follow ? timeScaleCurve_follow : null,
                Evaluate(startChangeTime_follow, DefaultChangeTime), startOverPlayAnim_follow, Evaluate(stateTime_follow),
                Evaluate(endChangeTime_follow, DefaultChangeTime), Evaluate(changeSize_follow, DefaultSize), Read<Vector3>(offsetPos_follow));
        }
        else if (operationType == OperationType.固定幻影)
        {
            ghost.SolidPlay(
                TextOrCollecter(animName_solid), isLoop_solid, useTimeScaleCurve_solid ? timeScaleCurve_solid : null,
                Evaluate(startChangeTime_solid, DefaultChangeTime), startOverPlayAnim_solid, Evaluate(stateTime_solid),
                Evaluate(endChangeTime_solid, DefaultChangeTime), Evaluate(endSize_solid, 1), Evaluate(changeSize_solid, DefaultSize),
                startPos_solid.IsNullOrEmpty() ? null : Read<Vector3>(startPos_solid));
        }
    }
}
