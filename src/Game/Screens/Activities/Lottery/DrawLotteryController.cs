/*
 * Switches between the draws, the tasks and the chests of the lottery, with one of the three
 * panels active at a time. The field shown remembers the current panel, and Refresh uses it to
 * decide what to reload. Each Show method first activates its panel and then calls the panel's own
 * Open, which reads the player's data afresh.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The lottery: a stage with its prizes, and over it the tasks that bring tickets, or the chests for a number of draws.</summary>
public sealed class DrawLotteryController : FestivalPage
{
    public DrawLotteryMainPanel mainPanel = null!;
    public DrawLotteryTaskPanel taskPanel = null!;
    public DrawLotteryProgressAwardPanel progressAwardPanel = null!;

    Component? shown;

    /// <summary>
    /// Null if either the tasks or the lottery data are missing, since the panels read both.
    /// </summary>
    protected override Func<bool, object?> Data =>
        static _ => Player.GetDrawLotteryTaskServerDatas(canNull: true) is null ? null : Player.GetDrawLotteryServerData(canNull: true);

    public override void Open()
    {
        // Cleared first, so that the next Refresh starts at the draws and not at the panel left
        // open last time.
        shown = null;
        base.Open();
    }

    public override void Refresh()
    {
        if (shown is null) ShowDraws();
        else if (shown == taskPanel) taskPanel.Open();
    }

    public void ShowDraws()
    {
        Show(mainPanel);
        mainPanel.Open();
    }

    public void ShowTasks()
    {
        Show(taskPanel);
        taskPanel.Open();
    }

    public void ShowChests()
    {
        Show(progressAwardPanel);
        progressAwardPanel.Open();
    }

    void Show(Component panel)
    {
        shown = panel;
        foreach (var each in (ReadOnlySpan<Component>)[mainPanel, taskPanel, progressAwardPanel]) each.Object.Active = each == panel;
    }
}
