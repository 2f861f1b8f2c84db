/*
 * Compares the effects with the tree's flag and part list on each step: Show drops belts that no
 * longer apply, then adds and stretches the others. feDic holds one entry per linked part, and
 * show the effect at the hub. The attack animation loops from Begin on, and only its weight is
 * switched.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The hamster wheel: while it runs, a belt leads to each part that its tree speeds up.</summary>
[Needs("加速中", "作用组件集合")]
public sealed class NFActionMount_02550Control : MachineScript
{
    readonly Dictionary<NFUnitInfo, Held<FightEffect>> feDic = [];
    Held<FightEffect> show;
    Playback? attackTrack;

    /// <summary>
    /// The higher bound is tested first: level 25 gives "_2", 12 gives "_1" and 9 gives none.
    /// </summary>
    string Suffix => unit.unitLevel switch { >= 20 => "_2", >= 10 => "_1", _ => "" };

    protected override void Begin()
    {
        base.Begin();
        attackTrack = sa?.Play(ActionTrack, "attack", loop: true);
        EachStep(() =>
        {
            var boosting = Need<bool>("加速中");
            if (!boosting) Need<List<NFUnitInfo>>("作用组件集合")?.Clear();
            Show(boosting);
        });
    }

    protected override void LogicStopped(bool stopped)
    {
        // Nothing to do on resuming, since the next step shows the belts again.
        if (stopped) Show(false);
    }

    protected override void End() => Show(false);

    static bool CanBoost(NFUnitInfo part) =>
        part is { destroyed: false, unit: NFHarmableUnit { hp: > 1 } and not NFStage } && !part.tags!.HasTag("不可加速组件");

    void Show(bool boosting)
    {
        attackTrack?.Weight = boosting ? 1 : 0;
        var parts = boosting ? Need<List<NFUnitInfo>>("作用组件集合") : null;
        // A Dictionary allows Remove while it is being enumerated, but not adding, so new belts
        // wait for the second loop.
        foreach (var (part, belt) in feDic)
        {
            // CanBoost is not asked again here: a linked part whose health falls to 1 keeps its
            // belt while it stays listed.
            if (parts?.Contains(part) == true && !part.destroyed) continue;
            belt.Value.Live()?.MyStop();
            feDic.Remove(part);
        }
        if (parts is null)
        {
            show.Value.Live()?.MyStop();
            show = default;
            return;
        }
        var hub = unit.heart!.Position;
        if (show.Value is null) show = Create("show", hub);
        foreach (var part in parts)
        {
            if (!feDic.ContainsKey(part) && CanBoost(part)) feDic[part] = Create("link", hub);
            Links.Stretch(feDic.GetValueOrDefault(part).Value, hub, part.heartPosition);
        }
    }

    Held<FightEffect> Create(string tag, Vector3 at)
    {
        if (EffectNamed(tag) is not { } name) return default;
        return (EffectManager.current?.CreateEffect(name, at, Quaternion.Identity, NFFight.current?.Transform, Suffix)).Hold();
    }
}
