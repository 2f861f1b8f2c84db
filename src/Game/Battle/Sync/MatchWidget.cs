namespace Keepfall.Game;

/// <summary>The screen on which the player waits for an opponent.</summary>
public sealed class MatchWidget : ZWidget<MatchWidget>
{
    public MatchDialog? matchingDialog;
}
