namespace Keepfall.Game;

/// <summary>An explosion: hits every opponent around the node's unit with that unit's "attack".</summary>
public sealed class NFA_BoomHarm : NFHarmAction
{
    public enum BoomSelfTeam { Self, Left, Right, Middle }

    /// <summary>Units of this template are hit by every blast, whatever their tags and filters.</summary>
    const string Spring = "YP_02570";

    /// <summary>The radius; defaults to the property "attackrange".</summary>
    [NFFormula] public string? inBoomRange;

    /// <summary>Five flags, 1 to spare stages, heroes, projectiles, servants, areas. Defaults to the unit's own contact filter.</summary>
    [NFParam] public string? filter;

    [NFWrites<float>] public string? boomRange;
    [NFReads<List<NFUnitInfo>>] public string? ignoreList;

    /// <summary>With <see cref="filter"/>: the side of which all units are spared.</summary>
    [NFParam] public BoomSelfTeam boomSelfTeam;

    /// <summary>Also hits units whose own filter ignores this one, whatever their tags.</summary>
    [NFParam] public bool ignoreTargetFilter;

    /// <summary>Tags that are always hit, and tags that are spared.</summary>
    [NFParam] public List<string>? hasTagNontIgnore, hasTagIgnore;

    /// <summary>A unit with tags of both lists is spared.</summary>
    [NFParam] public bool hasTagIgnoreMore;

    /// <summary>The radius doesn't grow with the unit.</summary>
    [NFParam] public bool notUseSizeChange;

    protected override void DeclareKeys()
    {
        SetBBKeys<float>(inBoomRange);
        SetBBKeys(filter, typeof(string));
        SetBBKeys<List<NFUnitInfo>>(ignoreList);
    }

    protected override void Run()
    {
        var attack = tree.GetP<float>(Attack);
        var radius = inBoomRange.IsNullOrEmpty() ? tree.GetP<float>("attackrange") : Evaluate(inBoomRange);
        if (!notUseSizeChange) radius *= unit.GetStatusP<float>(NFUnit.StatusType.UNITSCALE);
        Write(boomRange, radius);

        var spared = Read<List<NFUnitInfo>>(ignoreList);
        var tags = tree.HasCollecter(HarmTags) ? tree.GetP<string>(HarmTags) : null;
        foreach (var target in unit.team!.GetNearAllOtherTarget(unit.Transform.Position, radius, Layers(), Reaches))
        {
            // An earlier hit of this blast may have destroyed it.
            if (!target.Active || spared?.Contains(target.GetInfo()!) == true) continue;
            target.Harm(HitOn(target, attack * (RateName(target) is { } rate ? tree.GetP<float>(rate) : 1), tags));
        }
    }

    uint? Layers()
    {
        if (filter.IsNullOrEmpty()) return (unit as NFColliderUnit)?.nfCollider.filter;
        var side = boomSelfTeam == BoomSelfTeam.Self ? unit.team!.type : (TeamType)(boomSelfTeam - BoomSelfTeam.Left);
        return NFPhysic2D.GetMaskLayers(side, "1,1,1,1,1", filter, out _);
    }

    bool Reaches(NFCollider found)
    {
        var target = found.Owner!;
        if (target.templateId == Spring || ignoreTargetFilter) return true;
        var included = target.tags!.HasTags(hasTagNontIgnore);
        if (target.tags.HasTags(hasTagIgnore)) return included && !hasTagIgnoreMore;
        return included || (found.filter & Engine.Layers.Mask(unit.Object.Layer)) != 0;
    }
}
