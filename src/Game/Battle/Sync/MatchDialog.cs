namespace Keepfall.Game;

/// <summary>The panel that shows a search and lets the player give it up.</summary>
public sealed class MatchDialog : Component
{
    public Button? concelMatchBtn;
}
