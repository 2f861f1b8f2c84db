/*
 * Shows the time since fightTime in minutes and seconds, so 125 seconds read 02:05; without a
 * fightTime the text stays unchanged.
 */
namespace Keepfall.Game;

/// <summary>For how long both have fought.</summary>
public sealed class ArenaTopMessage_StartTimePanel : ArenaClockPanel
{
    public Label startTimeText = null!;

    protected override void UpdateTime(ArenaData arena)
    {
        if (arena.fightTime is not { } start) return;
        var seconds = SecondsSince(start);
        startTimeText.Text = $"战斗中 {seconds / 60:D2}:{seconds % 60:D2}";
    }
}
