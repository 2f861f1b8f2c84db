namespace Keepfall.Game;

/// <summary>A full screen: home, shop, heroes. Opening one closes the one that is open.</summary>
public abstract class ZWidgetBase : Component, IRewardScreen
{
    static ZWidgetBase? _current;

    float openTime;

    /// <summary>The open screen that the next one replaces.</summary>
    public static ZWidgetBase? current => _current.Live();

    /// <summary>Whether opening this screen closes the current one.</summary>
    public bool isMutex = true;

    /// <summary>Shows the player's money.</summary>
    public CastleChallengeTopUI? topUI;

    /// <summary>Shows the screen. Also called when it is already open, so overrides can refresh it.</summary>
    public virtual void Open()
    {
        if (isMutex)
        {
            if (current is { } other && other != this) other.Close();
            _current = this;
        }
        Object.Active = true;
        openTime = Time.UnscaledNow;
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
