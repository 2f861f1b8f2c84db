using System.Collections;
using System.Globalization;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The festival: a column with the activities that are open to the player, and beside it the page of the chosen one.</summary>
public sealed class AllActivityDialog : DialogBase<AllActivityDialog>, IRewardScreen, IJumpTarget, IRenewed
{
    /// <summary>The first activity to open by itself, if it has something to take.</summary>
    const SystemType First = SystemType.七日签到活动;

    /// <summary>How far what stands on the meadow sinks when the page changes.</summary>
    const float SinkDepth = 30, SinkSeconds = .15f;

    readonly Dictionary<SystemType, ActivityPanelBase> _createPanelBases = [];
    readonly Dictionary<SystemType, ActivityBtnTemp> activityBtDic = [];

    /// <summary>The templates of the pages; each names its activity.</summary>
    public ActivityPanelBase[] pages = [];
    public ActivityBtnTemp activityBtn = null!;

    public SceneObject column = null!;

    /// <summary>Where the pages stand.</summary>
    public CanvasGroup pageParent = null!;
    public CastleChallengeTopUI topUI = null!;
    public CampBanner campBanner = null!;

    SystemType currentSelectSystemType;
    ActivityBtnTemp? _currentActivityBt;
    Routine? turning;

    /// <summary>The page that is open.</summary>
    public ActivityPanelBase? currentActivityPanel { get; private set; }

    /// <summary>When the player last opened the festival.</summary>
    static string OpenedSetting => nameof(AllActivityDialog) + Player.userId;

    static string Today => GamePara.GetServerTime().Date.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <summary>Whether it may open by itself: once a day, from the player's second day on.</summary>
    public static bool IsDue =>
        Player.SystemIsUnlock(SystemType.活动) && Settings.Text(OpenedSetting) != Today && GamePara.AccountTime.Date < GamePara.GetServerTime().Date;

    /// <summary>Opens where there is something to take, if there is.</summary>
    public static void OpenByItself()
    {
        var ready = from activity in GamePara.activityDataDictionary.Values
                    where Player.HasActivityPrize(activity.systemType)
                    orderby activity.systemType != First, activity.orderId
                    select activity.systemType;
        foreach (var activity in ready.Take(1)) Ui.SkipWidget(SystemType.活动, activity.GetEnumToIndexStr());
    }

    /// <summary>Redraws an activity's page if it is open.</summary>
    public static void FlushActivityUI(SystemType activity)
    {
        if (current?.currentActivityPanel is { } page && page.currentType == activity) page.Refresh();
    }

    /// <summary>Shows which activities are on now. A page whose activity has ended closes.</summary>
    public void Renew()
    {
        _RefreshActivityBut();
        if (_currentActivityBt is { Object.Active: true }) currentActivityPanel?.Refresh();
        else _OpenActivityPanel(activityBtDic.Keys.Where(type => ButtonOf(type)!.Object.Active).OrderBy(type => ButtonOf(type)!.Object.Index).FirstOrDefault());
    }

    /// <summary>Closes the festival before the player goes to do a task.</summary>
    public static void LeaveForTask() => current?.Close();

    public override void Load(bool anim = true, bool sound = true)
    {
        base.Load(anim, sound);
        Settings.Set(OpenedSetting, Today);
        Settings.Save();
        topUI.Load(SystemType.活动);
        _PanelClose();
        _RefreshActivityBut();
        campBanner.Load();
    }

    /// <summary>
    /// Chooses an activity. A jump to the festival in general names it in its parameter, or leads to the configured one. It doesn't turn the page of an
    /// open festival.
    /// </summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        // The page that the way back names may have ended meanwhile.
        if (system == SystemType.活动)
            system = (SystemType?)parameters.Number() is { } page && ButtonOf(page) is { Object.Active: true } ? page : GamePara.defaultOpenActivitySystemType;
        if (_currentActivityBt is null) _OpenActivityPanel(system);
    }

    /// <summary>The activity's button in the column.</summary>
    public ActivityBtnTemp? ButtonOf(SystemType activity) => activityBtDic.GetValueOrDefault(activity);

    /// <summary>Leaves for where the player came from.</summary>
    public void Leave()
    {
        MainWidget.instance?.FlushCoinAndGem();
        Close();
        if (Ui.HasOldSkipWidget()) Ui.BackOldSkipWidget();
    }

    public RewardTarget? TargetOf(PrizeType type) => topUI.TargetOf(type);

    public void FlushMoney() => topUI.FlushMoney();

    protected override void OnWake()
    {
        topUI.BackCallBack += Leave;
        topUI.GoToResSpecialFunc += jump =>
        {
            Close();
            jump();
        };
    }

    void _RefreshActivityBut()
    {
        var shown = 0;
        foreach (var activity in GamePara.activityDataDictionary.Values.OrderBy(static activity => activity.orderId))
        {
            var type = activity.systemType;
            var isOpen = type is >= SystemType.七日签到活动 and <= SystemType.七日任务 && GamePara.JudgeActivityOpenByActivitySystemType(type)
                && (type != SystemType.充值返利活动 || Player.HasRebate);
            if (!activityBtDic.TryGetValue(type, out var button))
            {
                if (!isOpen) continue;
                activityBtDic[type] = button = activityBtn.Copy(column);
                button.Open(type);
                button.OnClick += _OpenActivityPanel;
            }
            button.Object.Active = isOpen;
            if (isOpen) button.Object.Index = shown++;
        }
    }

    void _OpenActivityPanel(SystemType systemType)
    {
        if (_currentActivityBt is not null && systemType == currentSelectSystemType) return;
        currentSelectSystemType = systemType;
        if (_currentActivityBt is not null) ZSoundTool.PlaySound("Btn_TagSwitch");
        if (activityBtDic.GetValueOrDefault(systemType) is not { Object.Active: true } button)
        {
            Log.Error($"活动按钮不存在，systemType: {systemType}");
            _PanelClose();
            return;
        }
        _currentActivityBt?.UnSelect();
        _currentActivityBt = button;
        button.Select();
        // The shop behind a + leads back to this page.
        topUI.ChangeSkipSystem(SystemType.活动, systemType.GetEnumToIndexStr());
        var help = GamePara.GetActivityDataBySystemType(systemType).helpContent;
        topUI.TipCallBack = () => Ui.OpenTextPopWindow(help!);
        topUI.hitBT!.Object.Active = !help.IsNullOrEmpty();
        turning?.Stop();
        turning = StartRoutine(TurnTo(systemType));
    }

    IEnumerator TurnTo(SystemType activity)
    {
        if (currentActivityPanel is { } left)
        {
            yield return Tween.Together(
                pageParent.Object.Rect.Tween(Prop.AnchoredY, -SinkDepth, SinkSeconds), pageParent.Tween(Prop.GroupAlpha, 0, SinkSeconds));
            left.Close();
        }
        RaisePages();
        currentActivityPanel = PageOf(activity);
        currentActivityPanel?.Open();
    }

    ActivityPanelBase? PageOf(SystemType activity)
    {
        if (_createPanelBases.TryGetValue(activity, out var page)) return page;
        if (Array.Find(pages, page => page.currentType == activity) is { } template) return _createPanelBases[activity] = template.Copy(pageParent.Object);
        Log.Error("没有目标类型的预置体");
        return null;
    }

    void RaisePages()
    {
        pageParent.Object.Rect.SetAnchoredPosY(0);
        pageParent.Alpha = 1;
    }

    void _PanelClose()
    {
        turning?.Stop();
        RaisePages();
        _currentActivityBt?.UnSelect();
        _currentActivityBt = null;
        currentActivityPanel?.Close();
        currentActivityPanel = null;
    }
}
