namespace Keepfall.Game;

/// <summary>The numbers of the messages on the <see cref="EventSystemBase"/>.</summary>
public static class SimpleEventSystem
{
    /// <summary>Closes an open skill level-up panel.</summary>
    public const byte E_Lvup_open = 2;

    /// <summary>The co-operative boss raid has opened.</summary>
    public const byte E_PVEBOSS_OPEN = 3;

    public const byte E_PVEBOSS_CLOSE = 6;
}
