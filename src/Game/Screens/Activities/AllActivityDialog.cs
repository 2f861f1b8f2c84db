namespace Keepfall.Game;

/// <summary>All activities, a tab each.</summary>
[Placeholder("activities")]
public sealed class AllActivityDialog : DialogBase<AllActivityDialog>, IRewardScreen, IJumpTarget
{
    public ActivityPanelBase? currentActivityPanel;

    public ActivityTab[] tabs = [];

    /// <summary>Shows the player's money.</summary>
    public CastleChallengeTopUI? topUI;

    [Authored]
    public sealed class ActivityTab
    {
        public SystemType system;
        public Toggle toggle = null!;
    }

    /// <summary>Redraws an activity's panel if it is open.</summary>
    public static void FlushActivityUI(SystemType activity)
    {
        if (current?.currentActivityPanel is { } panel && panel.currentType == activity) panel.Refresh();
    }

    /// <summary>Selects the activity's tab. A jump to the activities in general opens the configured one.</summary>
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
