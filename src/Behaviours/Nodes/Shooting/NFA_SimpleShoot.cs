using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Fires one projectile from the shooter's attack point at the target of a skill use, else at the nearest opponent.</summary>
public sealed class NFA_SimpleShoot : NFActionSync
{
    public const string KEY_ARROW_ID = "NFA_Shoot_arrow_id", KEY_ARROW_CLIENT_ID = "NFA_Shoot_arrow_client_id", KEY_USE_SKILL = "NFA_UseSkillBase_UseSkill";

    [NFParam(NFIDType.Arrow, Needed = true)] public string arrowTemplateId = "";

    /// <summary>A collecter that holds the skill use, used when the transition carries none.</summary>
    [NFParam] public string? eventName;

    [NFParam] public bool noPlayAnim;

    /// <summary>Seconds from the start of the animation to the shot.</summary>
    [NFParam] public float waitTime;

    [NFWrites<NFUnitInfo>] public string? createUnit;

    /// <summary>A hero's anchor: 0 the attack point, below 0 the heart, else the special anchor of that id.</summary>
    [NFParam] public int useSpecial;

    Vector3 AttackPosition => unit.GetInfo()!.GetAtkPos(useSpecial);

    public override void Init(NFUnit unit, NFActionInfo? info, NFActionTree? tree)
    {
        base.Init(unit, info, tree);
        SetBBKeys<int>(KEY_ARROW_ID);
        SetBBKeys<byte>(KEY_ARROW_CLIENT_ID);
        SetBBKeys<NFUseSkillEvent>(KEY_USE_SKILL);
    }

    public override void MyStart() => RunRoutine(Shoot());

    protected override void PerSync(object? arg)
    {
        if (arg is NFUseSkillEvent use) tree.CreateOrSetP<NFCL_UseSkillEvent, NFUseSkillEvent?>(KEY_USE_SKILL, use);
        else Write(KEY_USE_SKILL, NamesCollecter(eventName) ? Read<NFUseSkillEvent>(eventName) : AtNearestOpponent());
        Write(KEY_ARROW_ID, NFUnit.GetID());
        Write(KEY_ARROW_CLIENT_ID, unit.clientId);
        StopRoutine();
    }

    NFUseSkillEvent AtNearestOpponent() => new()
    {
        from = unit,
        startPos = AttackPosition.XY(),
        targetPos = unit.team.NearestOpponentHeart(unit.Transform.Position).XY(),
        autoSKill = true,
    };

    IEnumerator Shoot()
    {
        var target = Read<NFUseSkillEvent>(KEY_USE_SKILL)!.targetPos.WithZ();
        if (!noPlayAnim) unit.PlayShot(tree.GetDefP("action", ""), target - AttackPosition);
        if (waitTime > 0) yield return QelWaitTime.Wait(waitTime);

        var row = UnitMaker.RowOf(NFUnitType.Arrows, arrowTemplateId);
        var arrowId = Read<int>(KEY_ARROW_ID);
        if (unit.TakeArrow(arrowTemplateId, AttackPosition) is { } arrow)
        {
            var param = CreateUnitParam.TreeCreate(arrowId, unit, tree, arrowId);
            UnitMaker.Start(arrow, row, Read<byte>(KEY_ARROW_CLIENT_ID), arrowId, unit.team, unit.GetInfo(), param, target);
            UnitMaker.Report(tree, arrow, createUnit);
        }

        MyStop();
    }
}
