namespace Keepfall.Game;

/// <summary>Something that a fight needs, how often, and what it needs in turn.</summary>
public sealed class NFAssetInfo(string id, NFAssetType type)
{
    public readonly string id = id;
    public readonly NFAssetType type = type;
    public readonly HashSet<string> skinSuffixes = [];

    /// <summary>What it needs.</summary>
    public readonly HashSet<NFAssetInfo> reference = [];

    public readonly HashSet<string> referenceIds = [];

    /// <summary>What needs it.</summary>
    public readonly HashSet<NFAssetInfo> dependencys = [];

    public int count { get; private set; }

    /// <summary>Counts it and all that it needs, each once.</summary>
    public void AddCount(int amount)
    {
        var added = new HashSet<NFAssetInfo>();
        Add(this);

        void Add(NFAssetInfo info)
        {
            if (!added.Add(info)) return;
            info.count += amount;
            foreach (var needed in info.reference) Add(needed);
        }
    }

    public void AddReference(NFAssetInfo other)
    {
        reference.Add(other);
        referenceIds.Add(other.id);
        other.dependencys.Add(this);
    }

    /// <summary>It is also needed in this look, and so is all that it needs.</summary>
    public void AddSkinSuffix(string suffix)
    {
        if (!skinSuffixes.Add(suffix)) return;
        foreach (var needed in reference) needed.AddSkinSuffix(suffix);
    }

    public override string ToString() => $"资源[{count}]:{id}";
}
