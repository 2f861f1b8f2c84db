using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>Shows its object only to players of certain parts in the arena. A panel on the same object is told first, and may take its time.</summary>
public sealed class ArenaObjActiveByUserType : ArenaObjElement
{
    /// <summary>The flags under which the object may show. Below 1 it always does.</summary>
    public UserType showUserType;

    UserType lastType;
    bool first = true, currentActive;

    /// <summary>Raised with whether the object is to show, the flags, and those of the last time.</summary>
    public event QelEvent<bool, UserType, UserType>? OnUpdateActive;

    /// <summary>In a template: the flags under which the object hides.</summary>
    public UserType hideUserType
    {
        get => ~showUserType;
        set => showUserType = (UserType)ushort.MaxValue & ~value;
    }

    protected override void OnWake()
    {
        currentActive = Object.Active;
        arenaMatchWidget.OnSetCurrentType += ArenaMatchWidget_OnSetCurrentType;
    }

    protected override void OnDestroy() => arenaMatchWidget.OnSetCurrentType -= ArenaMatchWidget_OnSetCurrentType;

    void ArenaMatchWidget_OnSetCurrentType(UserType currentType)
    {
        var desired = showUserType < (UserType)1 || (showUserType | currentType) == showUserType;
        if (desired == currentActive && !first) return;
        var previous = lastType;
        (currentActive, first, lastType) = (desired, false, currentType);
        if (OnUpdateActive is { } told) told(desired, currentType, previous);
        else Object.Active = desired;
    }
}
