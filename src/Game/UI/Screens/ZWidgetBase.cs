namespace Keepfall.Game;

/// <summary>A full screen: home, shop, heroes. Opening one closes the one that is open.</summary>
public abstract class ZWidgetBase : Component, IRewardScreen
{
    /// <summary>Here the player gets his heroes, skills and castle ready, each time for the screen from which he came.</summary>
    static readonly HashSet<string> workshops =
        [nameof(HeroWidget), nameof(SkillWidget), nameof(CastleWidget), nameof(PartWidget), nameof(RecommendCastleWidght)];

    /// <summary>For which screen the next workshop opens; null for that of the open one.</summary>
    [OfPlayer] public static string? opensFor;

    static ZWidgetBase? _current;

    /// <summary>This screen, or the one for which the player gets ready here.</summary>
    string worksFor = "";

    float openTime;
    bool isOpened;

    /// <summary>The open screen that the next one replaces.</summary>
    public static ZWidgetBase? current => _current.Live();

    /// <summary>The screen that is open, or the one for which the player gets ready. The tournament and the arena lend it rules of their own.</summary>
    public static string openedFor => current?.worksFor ?? opensFor ?? "";

    /// <summary>Whether opening this screen closes the current one.</summary>
    public bool isMutex = true;

    /// <summary>It shows something of its own, or a fight may begin on it. What opens by itself waits meanwhile.</summary>
    public virtual bool IsBusy => false;

    protected virtual string? OpeningSound => null;

    /// <summary>Shows the player's money.</summary>
    public CastleChallengeTopUI? topUI;

    /// <summary>While <see cref="Open"/> runs: the screen was open already, and is only drawn anew.</summary>
    protected bool WasOpen { get; private set; }

    /// <summary>Shows the screen. Also called when it is already open, so overrides can refresh it.</summary>
    public virtual void Open()
    {
        worksFor = workshops.Contains(Name) ? opensFor ?? openedFor : Name;
        opensFor = null;
        if (isMutex)
        {
            if (current is { } other && other != this) other.Close();
            _current = this;
        }
        Object.Active = true;
        WasOpen = isOpened;
        isOpened = true;
        if (WasOpen) return;
        openTime = Time.UnscaledNow;
        if (OpeningSound is { } sound) ZSoundTool.PlaySound(sound);
    }

    /// <summary>Destroys the screen; it isn't pooled.</summary>
    public virtual void Close()
    {
        if (_current == this) _current = null;
        ZUITool.instance?.LoadedUi.Remove(this);
        Object.Destroy();
        ZLog.LogEvent("page_close", new() { ["page_id"] = GetType().Name, ["view_duration"] = (int)MathF.Round(Time.UnscaledNow - openTime) });
    }

    /// <summary>Makes this the screen that the next one replaces, without closing the current one.</summary>
    protected void BecomeCurrent() => _current = this;

    public virtual RewardTarget? TargetOf(PrizeType type) => topUI?.TargetOf(type);

    public virtual void FlushMoney() => topUI?.FlushMoney();
}
