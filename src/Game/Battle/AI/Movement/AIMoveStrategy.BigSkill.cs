using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Follows the opponent's ultimate, and dodges a few ultimates in a way of their own.</summary>
public sealed partial class AIMoveStrategy
{
    const string BeamCannon = "YP_30074", FallingStars = "Range_80002";

    /// <summary>Seconds after which an ultimate counts as over, although its tree still runs or a unit of it lives on.</summary>
    const float LongestBigSkill = 20;

    readonly List<NFUnitInfo> bigSkillUnits = [];
    QelRoutine? checkBigSkillRoutine, retreatRoutine;
    bool isOnTreeTurnEnd;
    int attackCountOf30074;

    /// <summary>From the cast until its tree has finished a turn and all its units are gone.</summary>
    public bool isBigSkillExisted => checkBigSkillRoutine is { Running: true };

    void WatchBigSkill()
    {
        if (playerRole is null) return;
        ListenToSkills(playerRole, OnPlayerUseSkill);
        ListenToStarts(NFServantManager.current, OnUnitStart);
        ListenToStarts(NFArrowManager.current, OnUnitStart);
        ListenToStarts(NFRangeItemManager.current, OnUnitStart);
        if (playerRole.bigSkillInfo?.tree is not { } tree) return;
        tree.OnTreeTurnEnd += OnTreeTurnEnd;
        Duty.OnEnd(() => tree.OnTreeTurnEnd -= OnTreeTurnEnd);
    }

    void OnTreeTurnEnd(NFTreeTurnEndEvent _) => isOnTreeTurnEnd = true;

    void OnPlayerUseSkill(NFUseSkillEvent use)
    {
        if (use.skillId != playerRole!.bigSkillId) return;
        Restart(ref checkBigSkillRoutine, CheckBigSkill());
        if (SkillTypeCollection.Is(use.skillId, "rear")) Restart(ref retreatRoutine, Retreat());
    }

    IEnumerator CheckBigSkill()
    {
        yield return null;
        foreach (var step in Pause(LongestBigSkill, () => isOnTreeTurnEnd && bigSkillUnits.TrueForAll(NFUnitInfoTools.CheckNoneOrDes))) yield return step;
        isOnTreeTurnEnd = false;
        bigSkillUnits.Clear();
    }

    void OnUnitStart(NFUnit unit)
    {
        if (unit.team != playerRole!.team) return;
        var skill = AISkillTool.SkillOf(unit);
        if (skill == 0 || skill != playerRole.bigSkillId) return;
        bigSkillUnits.Add(unit.GetInfo()!);
        if (unit.templateId is not (BeamCannon or FallingStars)) return;
        attackCountOf30074 = 0;
        QelEvent<string, NFActionTree> onNotice = unit.templateId == BeamCannon
            ? (_, _) => On30074Notice(HeartOf(unit))
            : (text, _) => On80002NoticeEvent(text);
        unit.OnNoticeEvent += onNotice;
        Duty.OnEitherEnd(unit.Life, () => unit.OnNoticeEvent -= onNotice);
    }

    /// <summary>Backs off to the rear of the main platform as soon as the hero is free to.</summary>
    IEnumerator Retreat()
    {
        do yield return null;
        while (!IsNotDodge() && isBigSkillExisted);
        if (IsNotDodge() && aiPlans.MainPlan is { } main) HurryTo(main, new(aiPlans.RearEdge(main) - Side * NFAIConstants.DELTA, main.PlanTop));
    }

    /// <summary>The cannon announces each beam; its third is twice as wide.</summary>
    void On30074Notice(Vector2 muzzle)
    {
        const int WideBeam = 3;
        attackCountOf30074++;
        if (!IsNotDodge() || !aiPlans.IsExistAnotherDodgePlan()) return;
        Vector2 halfWidth = new(0, attackCountOf30074 == WideBeam ? 2 : 1);
        FleeTo(SafePlan(), arrived => FleeTo(arrived ? SafePlan() : null));

        FindWayPlanStruct? SafePlan() => aiPlans.GetNoRayPlan(muzzle + halfWidth, muzzle - halfWidth, farthest: attackCountOf30074 == WideBeam);
    }

    void On80002NoticeEvent(string text)
    {
        if (!IsNotDodge()) return;
        if (text == "shot" && aiPlans.GetPlanXFarAwayFromAIRole() is { } far) NotIdleMoveTo(far, aiPlans.FarEnd(far));
        if (text != "shotList" || aiPlans.HighestPlan is not { } highest) return;
        NotIdleMoveTo(highest, aiPlans.FarEnd(highest), arrived =>
        {
            if (arrived && Rng.Unit < .3f) aiRole.Jump();
        });
    }
}
