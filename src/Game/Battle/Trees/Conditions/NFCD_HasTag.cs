namespace Keepfall.Game;

/// <summary>A unit has a tag.</summary>
public sealed class NFCD_HasTag : NFCondition
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? targetUnit;

    /// <summary>A literal tag, or the name of a collecter that holds one.</summary>
    [NFParam(Needed = true)] public string targetTag = "";

    public override bool GetResult() => InfoOf(targetUnit) is { tags: { } tags } && Tag is { } tag && tags.HasTag(tag);

    string? Tag => nfActionTree.GetCollecter(targetTag) is null ? targetTag : nfActionTree.GetP<string>(targetTag);
}
