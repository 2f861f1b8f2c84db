namespace Keepfall.Game;

/// <summary>For how long the master has held the arena, and how often he has won.</summary>
public sealed class ArenaTopMessage_StatusPanel : ArenaClockPanel
{
    public Label timeText = null!, winCountText = null!;

    protected override void UpdateTime(ArenaData arena)
    {
        var kept = arena.keepStartTime is { } start ? GamePara.GetServerTime() - start : default;
        timeText.Text = $"擂主 {Math.Min((int)kept.TotalHours, 99):D2}:{kept.Minutes:D2}:{kept.Seconds:D2}";
        winCountText.Text = $"{arena.winsCount}连胜";
    }
}
