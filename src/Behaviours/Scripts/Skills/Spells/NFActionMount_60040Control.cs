/*
 * Turns the unit's collision events into two results for each accepted target: a mark effect, kept
 * in buffEffectDic under the target's info, and an "enter" or "remove" notice to the unit's trees.
 * Wake subscribes to the events; Begin reads the tags and the effect name that Concerns and
 * AddEffect rely on. A mark is taken away when its bearer leaves, when a marked servant is
 * destroyed, or when this unit dies.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Marks the heroes and chosen servants inside the area, and tells its trees who enters and leaves.</summary>
[Needs("servantTags", "unservantTags", "范围内集合", "范围内集合id")]
public sealed class NFActionMount_60040Control : UnitScript<NFRangeItem>
{
    const float MarkDepth = 5;

    readonly Dictionary<NFUnitInfo, Held<FightEffect>> buffEffectDic = [];

    List<string>? searchServantTags, unsearchServantTags;
    string? effectName;

    protected override void Wake()
    {
        unit.OnCollideTriggerEnter += OnCollideTriggerEnter;
        unit.OnCollideTriggerLeave += OnCollideTriggerLeave;
    }

    protected override void Begin()
    {
        searchServantTags = Need<List<string>>("servantTags");
        unsearchServantTags = Need<List<string>>("unservantTags");
        effectName = EffectNamed("innerEffect");
    }

    protected override void Die(NFDestroyEvent? e)
    {
        // The keys are copied first because RemoveEffect takes entries out of the dictionary while
        // the loop runs.
        foreach (var info in buffEffectDic.Keys.ToArray()) RemoveEffect(info);
    }

    protected override void End() => buffEffectDic.Clear();

    /// <summary>
    /// Heroes pass without a tag check. Once Life is over nothing passes, so the handlers neither
    /// mark nor notify, and Die has to remove the marks itself.
    /// </summary>
    bool Concerns(NFUnit target) =>
        Life.Alive && (target is NFRole || target is NFServant && target.tags!.HasTags(searchServantTags) && !target.tags.HasTags(unsearchServantTags));

    void OnCollideTriggerEnter(NFCollideEvent contact)
    {
        var target = contact.target!;
        if (!Concerns(target) || target.GetInfo() is not { } info) return;
        AddEffect(info);
        unit.NoticeToTreeEvent("enter", info);
        // For a servant destroyed inside the area, Forget takes the record and its id out of the
        // two lists directly and sends no "remove" notice.
        if (target is NFServant) While(target, () => target.OnMyDestroy += Forget, () => target.OnMyDestroy -= Forget);

        void Forget(NFDestroyEvent? _)
        {
            Need<List<NFUnitInfo>>("范围内集合")?.Remove(info);
            Need<List<int>>("范围内集合id")?.Remove(info.id);
            RemoveEffect(info);
        }
    }

    void OnCollideTriggerLeave(NFCollideEvent contact)
    {
        if (!Concerns(contact.target!) || contact.target!.GetInfo() is not { } info) return;
        RemoveEffect(info);
        unit.NoticeToTreeEvent("remove", info);
    }

    void AddEffect(NFUnitInfo info)
    {
        // One mark for each info: a second would overwrite the entry, and the first could then no
        // longer be found for removal.
        if (effectName.IsNullOrEmpty() || buffEffectDic.ContainsKey(info) || info.unit.Live() is not { } target) return;
        var at = info.heartPosition + Vector3.UnitZ * ViewDepth.Towards(MarkDepth);
        var mark = EffectManager.current?.CreateEffect(effectName, at, Quaternion.Identity, target.Transform, unit.createUnitParam?.skinSuffix ?? "");
        var held = buffEffectDic[info] = mark.Hold();
        if (mark is not null) Life.OnEitherEnd(mark.Life, () => held.Value.Live()?.MyStop());
    }

    void RemoveEffect(NFUnitInfo info)
    {
        // The entry goes first, so a second call for the same info ends here.
        if (!buffEffectDic.Remove(info, out var held) || held.Value.Live() is not { } mark) return;
        // Moved off the target at the same place in the world, so that the mark no longer hangs on
        // the target's object while it stops.
        mark.Object.SetParent(NFFight.current?.Object, keepWorld: true);
        mark.MyStop();
    }
}
