namespace Keepfall.Game;

/// <summary>What a unit wants to be seen and heard of it. Others draw and play it.</summary>
public partial class NFUnit
{
    const string DEFAULT = "default";

    /// <summary>By occasion, the names by tag; "default" is for all other tags.</summary>
    [RunTime] public Dictionary<NFResType, Dictionary<string, string>>? effects, sounds;

    /// <summary>Scripts of the unit tell its trees something.</summary>
    public event QelEvent<string, object?>? OnNoticeToTreeEvent;

    public void NoticeToTreeEvent(string key, object? data) => OnNoticeToTreeEvent?.Invoke(key, data);

    /// <summary>The effects for an occasion: those of the tags, else the default one.</summary>
    public List<string> GetEffect(NFResType type, params IEnumerable<string> tags) => NamesOf(effects, type, tags);

    /// <summary>The first of them; null when there is none.</summary>
    public string? GetEffectFirst(NFResType type, params IEnumerable<string> tags) => GetEffect(type, tags).FirstOrDefault();

    /// <inheritdoc cref="GetEffect"/>
    public List<string> GetSound(NFResType type, params IEnumerable<string> tags) => NamesOf(sounds, type, tags);

    public void AddTag(string tag) => tags?.Add(tag);

    public void RemoveTag(string tag) => tags?.Remove(tag);

    public virtual void Hidden(NFDestroyEvent? e) { }

    public virtual void Show() { }

    /// <summary>Whether the player sees the place.</summary>
    public static bool IsInnerScreen(System.Numerics.Vector2 pos) =>
        NFCamera.current is { cam: var cam } && cam.WorldToViewport(pos.WithZ()) is { X: > 0 and < 1, Y: > 0 and < 1 };

    /// <summary>Whether its trees write what they do to the fight log.</summary>
    public bool NeedLog() => false;

    static List<string> NamesOf(Dictionary<NFResType, Dictionary<string, string>>? all, NFResType type, IEnumerable<string> tags)
    {
        if (all?.GetValueOrDefault(type) is not { } names) return [];
        List<string> found = [.. tags.Select(names.GetValueOrDefault).OfType<string>()];
        if (found.Count == 0 && names.TryGetValue(DEFAULT, out var other)) found.Add(other);
        return found;
    }
}
