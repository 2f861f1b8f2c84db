namespace Keepfall.Game;

/// <summary>The count-down and the start banner.</summary>
// PENDING(hud): only what the fight calls.
public sealed class FightTopUI : Component
{
    /// <summary>Waits for the end of the entrance show, then brings the HUD in.</summary>
    public Routine? Load() => null;

    public void ShowTime(int seconds) { }
}
