namespace Keepfall.Game;

/// <summary>The tag set of a unit or event. Clones are copy-on-write.</summary>
public sealed class NFTag : NFInitAble
{
    List<string>? tags;

    /// <summary>False while the list is shared with the set that this was cloned from.</summary>
    bool isNew = true;

    public NFTag() { }

    public NFTag(IEnumerable<string> tags) => AddRange(tags);

    public int Count => tags?.Count ?? 0;

    public string[] Values => tags?.ToArray() ?? [];

    /// <summary>Parses comma-separated tags.</summary>
    public static NFTag Create(string? text)
    {
        var tag = new NFTag();
        tag.Init(text);
        return tag;
    }

    public override void Init() => throw new QelException("禁止调用!");

    public void Init(string? text)
    {
        base.Init();
        tags = text.IsNullOrEmpty() ? null : [.. text.Split(',', StringSplitOptions.TrimEntries)];
        isNew = true;
    }

    public void Add(string tag)
    {
        var own = Own();
        if (!own.Contains(tag)) own.Add(tag);
    }

    public void AddRange(IEnumerable<string> tags)
    {
        foreach (var tag in tags) Add(tag);
    }

    public void Remove(string tag) => Own().Remove(tag);

    public bool HasTag(string tag) => tags?.Contains(tag) == true;

    /// <summary>Whether it has at least one of them.</summary>
    public bool HasTags(IReadOnlyList<string>? tags)
    {
        for (var i = 0; i < tags?.Count; i++)
            if (HasTag(tags[i])) return true;
        return false;
    }

    public NFTag Clone() => new() { tags = tags, isNew = false };

    public NFTag DeepClone() => new() { tags = tags?.ToList() };

    public override string ToString() => string.Join(',', tags ?? []).TrimEnd(',');

    List<string> Own()
    {
        if (!isNew || tags is null) tags = [.. tags ?? []];
        isNew = true;
        return tags;
    }
}
