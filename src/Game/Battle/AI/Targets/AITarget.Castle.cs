namespace Keepfall.Game;

/// <summary>The choice of an opposing castle part as the target.</summary>
public sealed partial class AITarget
{
    const string PartTag = "城堡插件", DefenceTag = "防御插件";
    const int MostHits = 20;

    NFUnitInfo? castleTarget;

    /// <summary>Stays the target until it is destroyed.</summary>
    public NFUnit? TargetCastleComponent => NFUnitInfoTools.CheckNoneOrDes(castleTarget) ? null : castleTarget!.unit;

    /// <summary>With the hero's chance for that, takes a weapon of the opposing castle as the target, as long as that has walls.</summary>
    public void CalculateAttackCastleRate(WeightController weightController)
    {
        if (TargetCastleComponent is not null || Rng.Unit >= weightController.GetCastleAttackRate() || playerRole?.team is not { } opponents) return;
        if (!opponents.stages.Concat<NFUnit>(opponents.servants).Any(static part => part.tags?.HasTag(DefenceTag) == true && IsAlive(part))) return;
        var parts = opponents.servants.Where(static servant => servant.tags?.HasTag(PartTag) == true && IsAlive(servant)).ToList();
        castleTarget = NFAITool.Shuffled(parts).Find(part => !part.tags!.HasTag(DefenceTag) && !CannotAttackComponent(part, parts))?.GetInfo();
    }

    /// <summary>It takes no harm, or another part stands in the line of fire.</summary>
    bool CannotAttackComponent(NFHarmableUnit part, List<NFHarmableUnit> parts)
    {
        if (part.IgnoreHarmState) return true;
        var from = aiRole.AttPos.Position.XY();
        var way = HeartOf(part) - from;
        var hits = new Hit[MostHits];
        var count = Contacts.Ray(from, way.Unit(), way.Length(), Layers.Mask(part.Object.Layer), hits);
        return hits.Take(count).Any(hit =>
            NFCollider.CollToNFColl.GetValueOrDefault(hit.Shape) is { Active: true, Owner: NFServant other } && other != part && parts.Contains(other));
    }
}
