namespace Keepfall.Game;

/// <summary>Decides which screen the main scene opens.</summary>
// PENDING(home): the main scene has to run and clear the action.
public static class MainUIManager
{
    /// <summary>Run once by the main scene in place of opening the main screen.</summary>
    public static Action? openWidget;

    static MainUIManager() => World.OnReset(static () => openWidget = null);
}
