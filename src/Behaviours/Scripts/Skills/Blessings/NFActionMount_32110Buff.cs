/*
 * Applies its effects to the hero that carries the buff, and does nothing on any other unit. Begin
 * lowers two of his status values, starts the energy loop and binds the opposing heroes; the
 * fight's creation event binds later arrivals. Each bound target reports its health changes to one
 * handler, which turns the hero's share into healing.
 */
using System.Collections;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>The sun's blessing: faster cooldowns, less damage, energy, and life from the damage dealt to heroes and to newly summoned creatures.</summary>
[Needs("CD加快比率", "减伤比率", "回复能量时间间隔", "回复能量值", "吸血比率")]
public sealed class NFActionMount_32110Buff : UnitScript<NFBuff>
{
    /// <summary>The little suns; the notice of that name writes one to the tree's "攻击点".</summary>
    public Transform atk1 = null!, atk2 = null!;

    /// <summary>
    /// Records already subscribed to, so that none is bound twice and heals double.
    /// </summary>
    readonly HashSet<NFUnitInfo> bindList = [];
    NFRole parentRole = null!;
    float revertHpRate;

    protected override void Begin()
    {
        if (unit.addToUnitInfo?.unit is not NFRole hero || NFFight.current is not { } fight) return;
        parentRole = hero;
        revertHpRate = Need<float>("吸血比率");
        Lower(hero, SKILLATTACKCD, Need<float>("CD加快比率"));
        Lower(hero, GETHARM, Need<float>("减伤比率"));
        While(unit, () => fight.OnCreateUnit += NFFight_OnCreateUnit, () => fight.OnCreateUnit -= NFFight_OnCreateUnit);
        foreach (var opponent in unit.team?.otherRoles ?? []) Bind(opponent);
        Run(MainTask(Need<float>("回复能量时间间隔"), Need<int>("回复能量值")));
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name is "atk1" or "atk2") tree.SetP("攻击点", name == "atk1" ? atk1 : atk2);
    }

    /// <summary>
    /// A record left in the set would make Bind skip that target if this script began again.
    /// </summary>
    protected override void End() => bindList.Clear();

    IEnumerator MainTask(float revertEnergyInterval, int revertEnergyValue)
    {
        while (true)
        {
            // Waits first, so the first energy comes one full interval after the start.
            yield return QelWaitTime.Wait(revertEnergyInterval);
            parentRole.GiveEnergy(revertEnergyValue);
        }
    }

    void NFFight_OnCreateUnit(NFUnitInfo record)
    {
        // Servants that stood on the field before Begin are not bound, as only their creation is
        // heard.
        if (record.teamType != unit.team?.type && record.unit is NFServant servant && servant.tags!.HasTag("生物")) Bind(servant);
    }

    void Bind(NFHarmableUnit target)
    {
        if (bindList.Add(target.GetInfo()!))
            While(target, () => target.OnHPChanged2 += NFHarmableUnit_OnHPChanged, () => target.OnHPChanged2 -= NFHarmableUnit_OnHPChanged);
    }

    void NFHarmableUnit_OnHPChanged(NFHarmableUnit target, NFHarmEvent harm, float amount)
    {
        // Passes only a positive amount whose source traces back to the buff's carrier, and only
        // while he is still there.
        if (amount <= 0 || harm.from?.createrBase != unit.addToUnitInfo || NFUnitInfoTools.CheckNoneOrDes(unit.addToUnitInfo)) return;
        // Negative harm heals: at a rate of .1, an amount of 200 gives -20.
        parentRole.Harm(NFHarmEvent.Create(parentRole.quality, parentRole.lv, null, -revertHpRate * amount, parentRole, parentRole));
    }
}
