/*
 * Keeps a record for the units that the time stop affects, and undoes its changes when they are
 * released. SetInitUnit registers the units present and listens for new ones, while MainCheckTask
 * passes over the records frame by frame and lets Slow brake or freeze them. A release comes from
 * the target's death or from the end of the scope opened by While, and runs RemoveStatus. Data
 * remembers what was applied, so that exactly this is taken off again.
 */
using System.Collections;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>The caster's side freezes at once; the other slows down step by step until it freezes too.</summary>
public sealed partial class NFActionMount_33001Range
{
    const string Crack = "Range_330011";

    /// <summary>In the order of their registration. Released units keep their entry, so that they aren't registered again.</summary>
    readonly OrderedDictionary<NFUnitInfo, Data> targetDic = [];

    protected override void End() => targetDic.Clear();

    /// <summary>
    /// The lists are copied into a new one, so they may change while the result is walked.
    /// </summary>
    static IEnumerable<NFUnit> UnitsOf(NFTeam? side) =>
        side is null ? [] : [.. side.servants, .. side.buffs, .. side.rangeitems, .. side.arrows, .. side.roles];

    static void RemoveStatus(NFUnit target, Data data)
    {
        // Set before the early return, so that MainCheckTask passes over the unit even if there is
        // nothing left to undo on it.
        data.released = true;
        data.mark.Value.Live()?.MyStop();
        if (!target.IsLive() || !target.Active) return;
        if (data.speedrate > 0) target.RemovePRateDiff(SPEEDRATE, data.speedrate);
        if (!data.stoplogic) return;
        target.RemovePConver(STOPLOGIC, true);
        target.RemovePConver(STOPANIM, true);
    }

    void SetInitUnit(NFFight fight, NFTeam side)
    {
        // Leaves out the area itself and the hero who created it.
        foreach (var other in UnitsOf(side).Concat(UnitsOf(side.other)))
            if (other != unit && other.GetInfo() != unit.createrRole) RegistorNfUnit(other);
        While(unit, () => fight.OnCreateUnit += NFFight_OnCreateUnit, () => fight.OnCreateUnit -= NFFight_OnCreateUnit);
        // The opposing heroes lose attack and skill at once, although they are still slowing down.
        foreach (var hero in side.other?.roles ?? [])
        {
            Override(hero, CANTSKILL, true);
            Override(hero, CANTATTACK, true);
        }
    }

    /// <summary>Projectiles fired during the stop keep flying.</summary>
    void NFFight_OnCreateUnit(NFUnitInfo record)
    {
        // Further units of this area's template and the cracks are left out as well, since they
        // belong to the stop itself.
        if (record is not NFArrowInfo && record.templateId != unit.templateId && record.templateId != Crack) RegistorNfUnit(record.unit.Live());
    }

    void RegistorNfUnit(NFUnit? target)
    {
        if (target?.GetInfo() is not { destroyed: false } record || !target.Active || targetDic.ContainsKey(record)) return;
        var data = targetDic[record] = new();
        Action release = null!;
        // Death and the end of the scope share one release, which also drops the death handler.
        release = While(target, () => target.OnMyDestroy += Died, () =>
        {
            target.OnMyDestroy -= Died;
            RemoveStatus(target, data);
        });

        void Died(NFDestroyEvent? _) => release();
    }

    IEnumerator MainCheckTask(NFFight fight)
    {
        var everyFrameSpeedRateChange = Need<float>("每帧速率变化");
        yield return null;
        while (!fight.fightEnd)
        {
            // Goes by index because an enumerator would throw if a unit were registered during the
            // pass.
            for (var i = 0; i < targetDic.Count; i++)
                if (targetDic.GetAt(i) is ({ unit: { } target }, { stoplogic: false, released: false } data)) Slow(target, data, everyFrameSpeedRateChange);
            yield return null;
        }
        // Trees stand still once the fight is decided, so none would end the stop.
        unit.MyDestroy(NFDestroyEvent.OfItself(unit));
    }

    void Slow(NFUnit target, Data data, float by)
    {
        // With a change of .25 an opponent's reduction goes .25, .5, .75, 1, and he freezes in the
        // fourth pass. Units of the caster's side skip this and freeze in their first.
        if (target.team != unit.team)
        {
            // The old reduction is swapped for the larger one, so the unit carries one entry,
            // which RemoveStatus can take off by its value.
            target.RemovePRateDiff(SPEEDRATE, data.speedrate);
            target.AddPRateDiff(SPEEDRATE, data.speedrate += by);
            if (data.speedrate < 1) return;
        }
        data.stoplogic = true;
        target.AddPConver(STOPLOGIC, true);
        target.AddPConver(STOPANIM, true);
        if (target is NFRole) data.mark = ShowEffect(EffectNamed("stop"), target.topPos!.Position, target.Transform);
    }

    /// <summary>The changes applied to a unit.</summary>
    sealed class Data
    {
        /// <summary>The reduction of its speed rate.</summary>
        public float speedrate;

        public bool stoplogic, released;
        public Held<FightEffect> mark;
    }
}
