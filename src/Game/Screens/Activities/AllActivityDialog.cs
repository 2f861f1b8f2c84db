namespace Keepfall.Game;

/// <summary>All activities, one of which shows.</summary>
public sealed class AllActivityDialog : DialogBase<AllActivityDialog>
{
    public ActivityPanelBase? currentActivityPanel;

    /// <summary>Refreshes an activity if the player looks at it.</summary>
    public static void FlushActivityUI(SystemType activity)
    {
        if (current?.currentActivityPanel is { } panel && panel.currentType == activity) panel.Refresh();
    }
}
