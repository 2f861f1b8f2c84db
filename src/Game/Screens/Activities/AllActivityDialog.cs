namespace Keepfall.Game;

/// <summary>All activities, one of which shows.</summary>
public sealed class AllActivityDialog : DialogBase<AllActivityDialog>, IRewardScreen
{
    public ActivityPanelBase? currentActivityPanel;

    /// <summary>Shows the player's money.</summary>
    public CastleChallengeTopUI? topUI;

    /// <summary>Refreshes an activity if the player looks at it.</summary>
    public static void FlushActivityUI(SystemType activity)
    {
        if (current?.currentActivityPanel is { } panel && panel.currentType == activity) panel.Refresh();
    }

    public RewardTarget? TargetOf(PrizeType type) => topUI?.TargetOf(type);

    public void FlushMoney() => topUI?.FlushMoney();
}
