/*
 * Runs in one of two ways, chosen by the forward parameter: it either zeroes the unit's speed and
 * leaves, or places the unit, turns it and, on request, redirects its speed. Facing turns the
 * chosen case into a direction, with the zero vector meaning that there is none. Position is
 * applied first, so a missing direction cancels the turn but not the move.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Places a unit and turns it, or stops it where it is.</summary>
public sealed class NFA_ChangeUnitPos : NFInstantSyncAction
{
    public enum Forward { 世界右, 单位右, 世界左, 单位左, 世界上, 单位上, 世界下, 单位下, 自定义, 当前位置_停止速度 }

    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit;

    /// <summary>Defaults to the unit's current position.</summary>
    [NFReads<Vector3>] public string? forcePos;
    [NFParam] public Forward forward;

    /// <summary>Turns the unit's speed into the new direction too.</summary>
    [NFParam] public bool changeSpeedDic;
    [NFReads<Vector3>] public string? customDic;

    protected override void DeclareKeys()
    {
        SetBBKeys<NFUnitInfo>(opUnit);
        SetBBKeys<Vector3>(forcePos);
        SetBBKeys<Vector3>(customDic);
    }

    protected override void Run()
    {
        if (UnitAt(opUnit) is not { } target) return;
        // This case returns before the placement, so a given position is ignored.
        if (forward == Forward.当前位置_停止速度)
        {
            target.trans?.SetSpeed(0, 0);
            return;
        }
        target.PlaceAt(Read(forcePos, target.Transform.Position));
        var facing = Facing(target.Transform);
        if (facing == default) return;
        target.Transform.Right = facing;
        if (!changeSpeedDic || target.trans is not { } motion) return;
        // Keeps the magnitude and replaces the direction: a speed of (3, 4) has length 5 and
        // becomes (-5, 0) when facing world left.
        var velocity = facing * motion.speed.Length();
        motion.SetSpeed(velocity.X, velocity.Y);
    }

    Vector3 Facing(Transform place) => forward switch
    {
        Forward.世界右 => Vector3.UnitX,
        Forward.单位右 => place.Right,
        Forward.世界左 => -Vector3.UnitX,
        Forward.单位左 => -place.Right,
        Forward.世界上 => Vector3.UnitY,
        Forward.单位上 => place.Up,
        Forward.世界下 => -Vector3.UnitY,
        Forward.单位下 => -place.Up,
        Forward.自定义 => customDic.IsNullOrEmpty() ? NoFacing("选择自定义却未传方向") : Read<Vector3>(customDic).Unit(),
        _ => NoFacing("还没写呢"),
    };

    static Vector3 NoFacing(string error)
    {
        Log.Error(error);
        return default;
    }
}
