/*
 * Listens to the creation of units: a seeker's end adds its position to a list kept as a unit
 * parameter, and a sword is tilted, pushed and watched for contacts. The first contact puts the
 * target under StopTime, which stores it in jianQiCollideTargetList with its release. At "boom"
 * and at the target's own death that release is called through ResetTime, which also adds FELL.
 * CheckTask meanwhile tells the trees when the sword list is full.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>The sword cage: notes where its seekers end, tilts each sword, and holds what the swords touch until the notice "boom".</summary>
[Needs("剑气集合", "生成总数", "同步创建完成", "生成角度集合")]
public sealed class NFActionMount_30111Control : UnitScript<NFRangeItem>
{
    const string Sword = "Range_30112", Places = "创建剑气位置集合";

    /// <summary>World units by which a sword stands beyond the end of its seeker.</summary>
    const float Push = 2;

    const float HeldAnimationSpeed = .05f;

    static readonly NFUnit.StatusType[] holds = [ISHOLD, CANTATTACK, CANTSKILL, CANTBIGSKILL];

    /// <summary>The held units in the order of their capture, each with the action that lets it go.</summary>
    readonly List<(NFUnitInfo Record, Action Release)> jianQiCollideTargetList = [];

    protected override void Begin()
    {
        var record = unit.GetInfo()!;
        While(unit, () => record.OnCreateUnit += OnCreateUnit, () => record.OnCreateUnit -= OnCreateUnit);
        Run(CheckTask());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "boom") return;
        foreach (var sword in Need<List<NFUnitInfo>>("剑气集合") ?? [])
            if (!NFUnitInfoTools.CheckNoneOrDes(sword)) sword.unit!.MyDestroy(NFDestroyEvent.Create(NFTag.Create(""), unit.GetInfo(), sword, deepClone: true));
        // A release removes its entry from the list, so the loop runs over a copy; changing the
        // list under foreach would throw.
        foreach (var (record, release) in jianQiCollideTargetList.ToArray()) ResetTime(record, release);
    }

    static void ResetTime(NFUnitInfo record, Action release)
    {
        // The hold's statuses are lifted before FELL is added, and a target that is no longer live
        // gets no FELL.
        release();
        record.unit.Live()?.AddPConver(FELL, true);
    }

    static void SetAnimationSpeed(NFUnit target, float speed)
    {
        // A rig stopped by STOPANIM stays at 0, whatever speed the hold or its end asks for.
        foreach (var skeleton in target.Object.FindAllBelow<Skeleton>()) skeleton.Speed = target.GetStatusP<bool>(STOPANIM) ? 0 : speed;
    }

    IEnumerator CheckTask()
    {
        // The list is fetched once and watched while it grows, so the trees must add to this list,
        // not set another. A total of 0 is reported at once.
        var swords = Need<List<NFUnitInfo>>("剑气集合") ?? [];
        var total = Need<int>("生成总数");
        while (swords.Count < total) yield return null;
        unit.SetP("同步创建完成", true);
    }

    void OnCreateUnit(NFCreateUnitEvent e)
    {
        if (e.createUnit?.unit is NFArrow seeker) While(seeker, () => seeker.OnMyDestroy += Arrow_OnDestroy, () => seeker.OnMyDestroy -= Arrow_OnDestroy);
        else if (e.createUnit is { templateId: Sword, unit: NFColliderUnit sword }) Erect(sword);
    }

    void Arrow_OnDestroy(NFDestroyEvent? e)
    {
        if (e?.target is not { } seeker) return;
        if (!unit.GetP<List<Vector3>>(Places, out var places) || places is null) unit.CreateOrSetP<NFCL_CustomVector3List, List<Vector3>?>(Places, places = []);
        places.Add(seeker.position);
    }

    void Erect(NFColliderUnit sword)
    {
        While(sword, () => sword.OnCollide += JianQi_OnCollide, () => sword.OnCollide -= JianQi_OnCollide);
        var angles = Need<List<float>>("生成角度集合");
        // Swords beyond the list stand upright.
        var onLeft = sword.team?.type == TeamType.Left;
        // With the angles 60 and 120, the first sword stands at 60 on the left, or at the mirrored
        // 180 - 60 = 120 on the right. The used angle is removed below, so the next sword starts
        // from 120.
        var angle = angles is [var next, ..] ? next : 90;
        sword.Transform.WorldAngles = new(0, 0, onLeft ? angle : 180 - angle);
        if (angles is [_, ..]) angles.RemoveAt(0);
        sword.PlaceAt(sword.Transform.Position.AddX(onLeft ? Push : -Push));
    }

    void JianQi_OnCollide(NFCollideEvent contact)
    {
        // Several swords can touch one unit, but it is held only once; after its release it can be
        // caught again.
        if (contact.target?.GetInfo() is { destroyed: false } record && !jianQiCollideTargetList.Exists(held => held.Record == record))
            StopTime(contact.target, record);
    }

    void StopTime(NFUnit target, NFUnitInfo record)
    {
        var mark = ShowEffect(EffectNamed("held"), target.topPos!.Position, target.Transform);
        // Declared first because Died, which Hold subscribes, needs the action that While returns
        // only afterwards.
        Action release = null!;
        release = While(target, Hold, LetGo);
        jianQiCollideTargetList.Add((record, release));

        void Hold()
        {
            foreach (var status in holds) target.AddPConver(status, true);
            SetAnimationSpeed(target, HeldAnimationSpeed);
            target.OnMyDestroy += Died;
        }

        void LetGo()
        {
            jianQiCollideTargetList.RemoveAll(held => held.Record == record);
            mark.Value.Live()?.MyStop();
            target.OnMyDestroy -= Died;
            if (!target.IsLive()) return;
            if (target.Active)
                foreach (var status in holds) target.RemovePConver(status, true);
            SetAnimationSpeed(target, 1);
        }

        void Died(NFDestroyEvent? _) => ResetTime(record, release);
    }
}
