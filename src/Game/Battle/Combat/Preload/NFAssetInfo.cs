namespace Keepfall.Game;

/// <summary>One node of the graph of assets that a fight needs.</summary>
public sealed class NFAssetInfo(string id, NFAssetType type)
{
    public readonly string id = id;
    public readonly NFAssetType type = type;
    public readonly HashSet<string> skinSuffixes = [];

    /// <summary>The assets that it uses.</summary>
    public readonly HashSet<NFAssetInfo> reference = [];

    public readonly HashSet<string> referenceIds = [];

    /// <summary>The assets that use it.</summary>
    public readonly HashSet<NFAssetInfo> dependencys = [];

    public int count { get; private set; }

    /// <summary>Adds to its count and to that of every asset it reaches, each once.</summary>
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

    /// <summary>Adds a skin variant to load, to it and to every asset it reaches.</summary>
    public void AddSkinSuffix(string suffix)
    {
        if (!skinSuffixes.Add(suffix)) return;
        foreach (var needed in reference) needed.AddSkinSuffix(suffix);
    }

    public override string ToString() => $"资源[{count}]:{id}";
}
