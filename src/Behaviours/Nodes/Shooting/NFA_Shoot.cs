/*
 * Sends a single projectile from the unit towards a target, then stops the node. Init registers
 * the inputs and MyStart launches the Shoot routine, which waits if asked to, reads its inputs and
 * lets Aim work out start, target and facing. Shoot then either passes on the projectile that
 * UnitMaker already has for this client and id, or takes one from the unit and starts it.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Fires one projectile. Its id, start, target and facing are synchronised values.</summary>
public sealed class NFA_Shoot : NFActionUseSkillBase
{
    [NFReads<int>(Needed = true)] public string arrowID = "";
    [NFReads<byte>(Needed = true)] public string arrowClientID = "";
    [NFParam(NFIDType.Arrow, Needed = true)] public string arrowTemplateId = "";

    /// <summary>Projectiles of one side and group pass through each other.</summary>
    [NFReads<int>] public string? groupId;

    /// <summary>Degrees, counter-clockwise. Turns the target of a straight shot, and the facing of any other.</summary>
    [NFReads<float>] public string? collectAngle;

    [NFReads<Vector3>] public string? arrowForward;

    /// <summary>Default to the skill use's positions, else to the attack point and the nearest opponent.</summary>
    [NFReads<Vector3>] public string? startPos, targetPos;

    /// <summary>Added to the projectile's "speedrate".</summary>
    [NFReads<float>] public string? speedRandom;

    [NFWrites<NFUnitInfo>] public string? createTarget;
    [NFParam] public bool noPlayAnim;

    /// <summary>Seconds before the shot.</summary>
    [NFParam] public float waitTime;

    [NFReads<int>] public string? inputCreateIndex;
    [NFWrites<int>] public string? outputCreateIndex;

    public override void Init(NFUnit unit, NFActionInfo? info, NFActionTree? tree)
    {
        base.Init(unit, info, tree);
        SetBBKeys<int>(arrowID);
        SetBBKeys<int>(groupId);
        SetBBKeys<byte>(arrowClientID);
        SetBBKeys<float>(collectAngle);
        SetBBKeys<Vector3>(arrowForward);
        SetBBKeys<Vector3>(startPos);
        SetBBKeys<Vector3>(targetPos);
        SetBBKeys<float>(speedRandom);
    }

    public override void MyStart()
    {
        base.MyStart();
        RunRoutine(Shoot());
    }

    IEnumerator Shoot()
    {
        if (waitTime > 0) yield return QelWaitTime.Wait(waitTime);
        // Read after the wait, so values that change during waitTime still count.
        var (arrowId, client) = (Read<int>(arrowID), Read<byte>(arrowClientID));
        var row = UnitMaker.RowOf(NFUnitType.Arrows, arrowTemplateId);
        var (start, target, facing) = Aim(row.GetVal("flytype", 0));
        var param = CreateUnitParam.TreeCreate(arrowId, unit, tree, arrowId);
        // Without this input the index stays as TreeCreate set it.
        if (!inputCreateIndex.IsNullOrEmpty()) param.createIndex = tree.GetP<int>(inputCreateIndex, noSec: true);
        // Written before a projectile is looked for, so it is set even if none can be taken.
        Write(outputCreateIndex, param.createIndex);

        // A projectile that exists already is only passed on: it isn't started again, and gets no
        // group, extra speed or animation from here.
        if (UnitMaker.Made(client, arrowId) is { } made) Write(createTarget, made);
        else if (unit.TakeArrow(arrowTemplateId, start, facing) is { } arrow)
        {
            arrow.Object.Active = false;
            UnitMaker.Start(arrow, row, client, arrowId, unit.team, unit.GetInfo(), param, target);
            // The side is part of the name: group 7 becomes "7Left" or "7Right", so equal numbers
            // on two sides stay apart.
            if (!groupId.IsNullOrEmpty()) arrow.groupId = $"{Read<int>(groupId)}{unit.team?.type}";
            arrow.AddSpeedRate(Read<float>(speedRandom));
            if (!noPlayAnim) unit.PlayShot(tree.GetDefP("action", ""), facing);
            UnitMaker.Report(tree, arrow, createTarget);
        }

        // Also reached when TakeArrow gives nothing, so that the node still ends.
        MyStop();
    }

    (Vector3 Start, Vector3 Target, Vector3 Facing) Aim(int flyType)
    {
        var angle = Read<float>(collectAngle);
        var start = Read(startPos, useSkill?.startPos.WithZ() ?? unit.GetInfo()!.attPos);
        var given = targetPos.IsNullOrEmpty() ? useSkill?.targetPos.WithZ() : Read<Vector3>(targetPos);
        var target = given ?? unit.team.NearestOpponentHeart(start);
        // Turns the target around the start: from (0, 0), a target at (10, 0) and 90 degrees give
        // (0, 10). The nearest opponent, used when no target is given, is aimed at without the
        // angle.
        if (given is not null && flyType == NFArrow.Straight) target = start + (target - start).Rotate(angle, Vector3.UnitZ);

        // A unit of the middle side, or of none, has no fixed direction and uses its own right.
        var forward = unit.team?.type switch { TeamType.Left => Vector3.UnitX, TeamType.Right => -Vector3.UnitX, _ => unit.GetInfo()!.right };
        // A straight shot has its angle in the target already. For ForwardNoOffset the angle
        // changes neither target nor facing.
        var facing = flyType is NFArrow.Straight or NFArrow.ForwardNoOffset ? (target - start).Unit() : forward.Rotate(angle, Vector3.UnitZ);
        // A given arrowForward replaces the computed facing but leaves the target alone.
        return (start, target, Read(arrowForward, facing));
    }
}
