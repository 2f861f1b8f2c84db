/*
 * Keeps a list of the targets inside, filled by Enter and emptied by the leave event, and works
 * through it in one routine. Each pass of WaitSlowSpeed calls Chill, which stores an undo for
 * whatever it applies; RemoveUnit runs those undos when a target leaves or is destroyed.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The frost field: what is inside slows step by step, then freezes until it leaves or the field melts, and is hurt at intervals.</summary>
[Needs("每秒减速比率", "attack", "伤害间隔")]
public sealed class NFActionMount_02630Control : UnitScript<NFRangeItem>
{
    const int StepsToFreeze = 20;

    readonly List<Chilled> inside = [];

    protected override void Wake()
    {
        unit.OnCollideTriggerEnter += Enter;
        unit.OnCollideTriggerLeave += contact =>
        {
            if (inside.Find(chilled => chilled.Unit == contact.target) is { } leaving) RemoveUnit(leaving);
        };
    }

    protected override void Begin() => Run(WaitSlowSpeed());

    protected override void End() => inside.Clear();

    void Enter(NFCollideEvent contact)
    {
        // A target with several colliders could enter more than once; it is listed only once, so
        // it is not slowed twice per pass.
        if (!Life.Alive || contact.target is not NFHarmableUnit target || inside.Exists(chilled => chilled.Unit == target)) return;
        inside.Add(new(target, target.GetInfo()!, ShowEffect(EffectNamed("debuff"), target.heart!.Position)));
    }

    void RemoveUnit(Chilled chilled)
    {
        inside.Remove(chilled);
        chilled.Effect.Value?.MyStop();
        foreach (var undo in chilled.Undo) undo();
    }

    IEnumerator WaitSlowSpeed()
    {
        var slowing = Need<float>("每秒减速比率") * QelFixedUpdateManager.deltaTime;
        var untilHit = Need<float>("伤害间隔");
        // The first pass never hits, and a hit needs the timer below zero, not at it: with an
        // interval of 1 and steps of .25, the fifth pass after the first hits. The timer then
        // restarts in full.
        for (var hits = false; ; hits = (untilHit -= QelFixedUpdateManager.deltaTime) < 0)
        {
            if (hits) untilHit = Need<float>("伤害间隔");
            // Runs backwards and checks the index again, because Chill can remove its own target
            // and harm may make others leave.
            for (var i = inside.Count - 1; i >= 0; i--)
                if (i < inside.Count) Chill(inside[i], slowing, hits);
            yield return null;
        }
    }

    void Chill(Chilled chilled, float slowing, bool hits)
    {
        var (target, record, effect) = chilled;
        if (NFUnitInfoTools.CheckNoneOrDes(record))
        {
            RemoveUnit(chilled);
            return;
        }
        effect.Value?.Transform.Position = target.heart!.Position;
        // The number of undos doubles as the step counter. Passes 1 to 20 add one each, the next
        // adds the two of the freeze, and at 22 neither branch applies.
        if (chilled.Undo.Count < StepsToFreeze) chilled.Undo.Add(Lower(target, NFUnit.StatusType.SPEEDRATE, slowing));
        else if (chilled.Undo.Count == StepsToFreeze)
            chilled.Undo.AddRange(Override(target, NFUnit.StatusType.STOPLOGIC, true), Override(target, NFUnit.StatusType.STOPANIM, true));
        if (hits) Harm(target, Need<float>("attack"));
    }

    sealed record Chilled(NFHarmableUnit Unit, NFUnitInfo Record, Held<FightEffect> Effect)
    {
        /// <summary>What undoes each step of the slowing, and after them the freeze.</summary>
        public List<Action> Undo { get; } = [];
    }
}
