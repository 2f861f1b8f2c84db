namespace Keepfall.Game;

/// <summary>What a unit or a hit is marked with.</summary>
public sealed class NFTag : NFInitAble
{
    readonly List<string> tags = [];

    public NFTag() { }

    public NFTag(IEnumerable<string> tags) => AddRange(tags);

    public string[] Values => [.. tags];

    public void Add(string tag)
    {
        if (!tags.Contains(tag)) tags.Add(tag);
    }

    public void AddRange(IEnumerable<string> tags)
    {
        foreach (var tag in tags) Add(tag);
    }
}
