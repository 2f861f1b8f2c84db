namespace Keepfall.Game;

/// <summary>All activities, one of which shows.</summary>
[Placeholder("activities")]
public sealed class AllActivityDialog : DialogBase<AllActivityDialog>, IRewardScreen, IJumpTarget
{
    public ActivityPanelBase? currentActivityPanel;

    public ActivityTab[] tabs = [];

    /// <summary>Shows the player's money.</summary>
    public CastleChallengeTopUI? topUI;

    /// <summary>The tab of an activity.</summary>
    [Authored]
    public sealed class ActivityTab
    {
        public SystemType system;
        public Toggle toggle = null!;
    }

    /// <summary>Refreshes an activity if the player looks at it.</summary>
    public static void FlushActivityUI(SystemType activity)
    {
        if (current?.currentActivityPanel is { } panel && panel.currentType == activity) panel.Refresh();
    }

    /// <summary>Shows the activity, or the one that comes first for all players.</summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        if (system == SystemType.活动) system = GamePara.defaultOpenActivitySystemType;
        if (Array.Find(tabs, tab => tab.system == system) is { } tab) tab.toggle.On = true;
    }

    public override void Load(bool anim = true, bool sound = true)
    {
        base.Load(anim, sound);
        foreach (var tab in tabs)
            if (GamePara.GetActivityDataBySystemType(tab.system).activityName is { } name) tab.toggle.Object.Child("label")?.Get<Label>()?.Text = name;
    }

    public RewardTarget? TargetOf(PrizeType type) => topUI?.TargetOf(type);

    public void FlushMoney() => topUI?.FlushMoney();
}
