namespace Keepfall.Game;

/// <summary>What a unit wants to be seen and heard of it. Others draw and play it.</summary>
public partial class NFUnit
{
    /// <summary>By occasion, the names by tag; "default" is for all other tags.</summary>
    [RunTime] public Dictionary<NFResType, Dictionary<string, string>>? effects, sounds;

    /// <summary>Scripts of the unit tell its trees something.</summary>
    public event QelEvent<string, object?>? OnNoticeToTreeEvent;

    public void NoticeToTreeEvent(string key, object? data) => OnNoticeToTreeEvent?.Invoke(key, data);

    public void AddTag(string tag) => tags?.Add(tag);

    public void RemoveTag(string tag) => tags?.Remove(tag);

    public virtual void Hidden(NFDestroyEvent? e) { }

    public virtual void Show() { }

    /// <summary>Whether its trees write what they do to the fight log.</summary>
    public bool NeedLog() => false;
}
