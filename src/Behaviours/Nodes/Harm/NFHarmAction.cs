namespace Keepfall.Game;

/// <summary>Base of the nodes that hand damage or healing to a unit's harm pipeline.</summary>
public abstract class NFHarmAction : NFInstantSyncAction
{
    protected const string Attack = "attack", HarmTags = "harmtags", Penetration = "penetration";

    /// <summary>A hit from the node's unit. Negative amounts heal.</summary>
    protected NFHarmEvent HitOn(NFUnit target, float amount, string? tags = null, bool allshowNum = false, bool notDestroyTarget = false) =>
        NFHarmEvent.Create(skillQuality, skillLv, NFTag.Create(tags), amount, unit, target, allshowNum: allshowNum, notDestroyTarget: notDestroyTarget);

    /// <summary>The property that scales damage to a projectile or a castle part; null for other units.</summary>
    protected static string? RateName(NFUnit target) =>
        target.tags!.HasTag(NFArrow.MY_TAG) ? "attarrowrate" : target.tags.HasTag("stage") ? "attstagerate" : null;

    protected bool OwnUnitHas(string property) => unit.HasCollecter(property) || unit.info.ContainsKey(property);
}
