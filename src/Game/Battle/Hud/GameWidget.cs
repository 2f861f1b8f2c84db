namespace Keepfall.Game;

/// <summary>The fight screen.</summary>
public sealed class GameWidget : ZWidget<GameWidget>
{
    // PENDING(hud): fade the red warning circle in and out.
    public void ShowRedCircleTip(float enterTime, float exitTime, float delay, float strength) { }
}
