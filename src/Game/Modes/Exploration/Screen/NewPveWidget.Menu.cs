using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The menu of the map, and the ways to other screens.</summary>
public sealed partial class NewPveWidget
{
    [OfPlayer] static bool _menuOpen = true;

    /// <summary>Turns the menu's arrow.</summary>
    public VStatusController menuStatusController = null!;

    /// <summary>The arrow and the entries behind it. It slides below the idle chest until only the arrow is left.</summary>
    public UiRect drawer = null!;
    public UiRect entries = null!, heroBut = null!;
    public SceneObject? sevenTaskBut;
    public FingerEffect? sevenFinger;
    public SceneObject mapRedPoint = null!, skillRedPoint = null!, sevenTaskRedPoint = null!;

    /// <summary>On the arrow, for whatever the folded menu hides.</summary>
    public SceneObject arrowRedPoint = null!;

    public override RewardTarget? TargetOf(PrizeType type) =>
        _menuOpen && type is PrizeType.role or PrizeType.skin or PrizeType.exp_goods ? new(heroBut) : base.TargetOf(type);

    public void Back() => Ui.BackOrHome();

    public void BackToWorld() => Leave(SystemType.关卡, $"{(int)PveGoal.Levels}");

    /// <summary>Shows the entry of the seven days while they last.</summary>
    public void JudgeSevenDayTask() => sevenTaskBut?.Active = GamePara.JudgeActivityOpenByActivitySystemType(SystemType.七日任务);

    /// <summary>Points a finger at the seven days until the player has looked at them.</summary>
    void PointAtSevenDays()
    {
        if (sevenTaskBut is not { Active: true } || !Novice.JudgeNoviceIsNotRunning() || Novice.IsTaught(Novice.sevenDayTask)) return;
        sevenFinger?.LoadContent("点击查看七日任务", 1);
        sevenFinger?.PlayAnim();
    }

    public void OpenSevenTask()
    {
        sevenFinger?.StopAnim();
        Novice.RecordGuiderID(Novice.sevenDayTask);
        Ui.PushOldAndSkipNewWidget(SystemType.关卡, SystemType.七日任务);
    }

    public void OpenSkillWidget()
    {
        ZSoundTool.PlayUISound(UISoundType.打开面板);
        Ui.PushOldAndSkipNewWidget(SystemType.关卡, SystemType.英雄);
    }

    public void OpenStarPrizes() => Leave(SystemType.关卡, $"{(int)PveGoal.StarPrizes}");

    public void OpenNewPveDialogAllGod() => Ui.Open<NewPveDialogAllGod>()?.Load();

    /// <param name="seconds">How long the idle chest has been filling.</param>
    public void OpenOnHookRewardDialog(double seconds) => NewPVEOnHookRewardDialog.OpenNewPVEOnHookRewardDialog(seconds, () =>
    {
        Player.ClearExploreTiLi();
        if (!this.IsLive()) return;
        guaJi?.ResetTime();
        guaJiBt?.UpdateGuaJi(judgeUnlock: true);
        Player.FlushUserInfo(() => pveMap.Live()?.player?.ShowGrade());
    });

    public void OpenTimedPacks() => Ui.ShowDialog("TriggerPackageDialog");

    public void SwitchMenu()
    {
        const float SlideTime = .25f, Gap = 8;
        _menuOpen = !_menuOpen;
        menuStatusController.Apply(_menuOpen ? Unfolded : Folded);
        drawer.StopTweens();
        var away = entries.Size.X + Gap;
        if (_menuOpen)
        {
            if (!entries.Object.Active) drawer.SetAnchoredPosX(away);
            entries.Object.Active = true;
            drawer.Tween(Prop.AnchoredX, 0, SlideTime);
        }
        else drawer.Tween(Prop.AnchoredX, away, SlideTime).WhenDone(FlushMenu);
    }

    /// <summary>Shows the menu at rest.</summary>
    void FlushMenu()
    {
        menuStatusController.Apply(_menuOpen ? Unfolded : Folded);
        entries.Object.Active = _menuOpen;
        drawer.SetAnchoredPosX(0);
    }

    /// <summary>For the developers' console.</summary>
    public static void ClearFogCatch() => NewPveMapData.ClearFogCatch();

    static void Leave(SystemType system, string parameter)
    {
        ZSoundTool.PlayUISound(UISoundType.打开面板);
        Ui.SkipWidget(system, parameter);
    }

    void FlushRedPoints()
    {
        mapRedPoint.Active = JRedPointTools.GetRedPointModule(RedPointModuleType.关卡新章节解锁红点);
        skillRedPoint.Active = JRedPointTools.GetRedPointModule(RedPointModuleType.英雄界面红点)
            || JRedPointTools.GetRedPointModule(RedPointModuleType.技能界面可升级红点)
            || JRedPointTools.GetRedPointModule(RedPointModuleType.技能界面可装配红点);
        sevenTaskRedPoint.Active = sevenTaskBut is { Active: true } && JRedPointTools.GetRedPointModule(RedPointModuleType.七日任务红点);
        foreach (var one in Events) one.RedPoint.Active = JRedPointTools.GetRedPointModule(one.Module);
        arrowRedPoint.Active = mapRedPoint.Active || skillRedPoint.Active || sevenTaskRedPoint.Active;
    }
}
