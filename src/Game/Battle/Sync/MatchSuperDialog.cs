namespace Keepfall.Game;

/// <summary>Lies over every screen while a search for an opponent runs.</summary>
public sealed class MatchSuperDialog : QelSingleton<MatchSuperDialog>
{
    /// <summary>The search was cancelled.</summary>
    // PENDING(matching): raise it.
    public static QelEvent? OnCancalPipei;

    static MatchSuperDialog() => World.OnReset(static () => OnCancalPipei = null);
}
