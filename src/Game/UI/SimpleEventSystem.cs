namespace Keepfall.Game;

/// <summary>The numbers of the messages on the <see cref="EventSystemBase"/>.</summary>
public static class SimpleEventSystem
{
    /// <summary>An open panel that tells of a skill's new level closes.</summary>
    public const byte E_Lvup_open = 2;

    /// <summary>The hours of the co-operative boss raid have begun.</summary>
    public const byte E_PVEBOSS_OPEN = 3;

    public const byte E_PVEBOSS_CLOSE = 6;
}
