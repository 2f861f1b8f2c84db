namespace Keepfall.Game;

/// <summary>How long the arenas are still open today.</summary>
public sealed class ArenaCountTimeForEnd : Component
{
    public Label countTime = null!;

    public void ShowCountTime(int second) => countTime.Text = TimeSpan.FromSeconds(second).ToString(@"hh\:mm\:ss");
}
