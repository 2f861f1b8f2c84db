using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The raid: the beast of the day, what all players together have taken off it, and the ways to a partner.</summary>
public sealed partial class DBWidget : ZWidget<DBWidget>
{
    static readonly WaitSeconds second = new(1), untilAttack = new(12);

    const string Attack = "YP_30068_ShortStart";

    public DBRoomListPanel panel_roomList = null!;
    public DBCreatRoomPanel panel_creatRoom = null!;
    public DBRoomPanel panel_room = null!;
    public DBPipeiPanel panel_pipei = null!;
    public DBRankingPanel panel_ranking = null!;
    public DBAwardPanel panel_award = null!;
    public DBBossHead head = null!;

    public Button btn_match = null!, btn_lookRoom = null!, btn_creatRoom = null!, btn_ranking = null!, btn_award = null!;
    public Label text_leftCount = null!, text_bossInfo = null!, text_bossAdvice = null!, text_activityTime = null!, text_name = null!, text_title = null!;
    public Skeleton boss = null!;

    /// <summary>What hides while the room shows.</summary>
    public CanvasGroup[] behindRoom = [];

    /// <summary>Attempts left today.</summary>
    public int count { get; private set; }

    Hashtable? serverData;
    bool isNoStart, isEnd;

    /// <summary>The player waits for a partner, or for the fight.</summary>
    public override bool IsBusy => panel_room.Object.Active || panel_pipei.Object.Active;

    bool isBossDead => bossHpRate >= 1;

    protected override string OpeningSound => "Panel_Open";

    public override void Open()
    {
        base.Open();
        PlayModeWidget.firstWorldBoss = false;
        NeedFlushData();
        text_activityTime.Text = "活动时间:" + GamePara.RaidHours;
        topUI!.Load(SystemType.世界Boss);
        OpenRoomPanel();
    }

    public override void Close()
    {
        panel_pipei.Cancle();
        base.Close();
    }

    /// <summary>Asks the server for the player's room, and shows it or hides the panel.</summary>
    /// <param name="ac">Runs when the room shows.</param>
    public void OpenRoomPanel(Action? ac = null) => ZServer.instance?.Call("GetBossRoomInfo", (code, data) =>
    {
        if (code != 0) Log.Error("GetBossRoomInfo协议调用失败");
        else if (this.Live() is null) return;
        else if (data is Hashtable room)
        {
            ShowRoom(room);
            ac?.Invoke();
        }
        else if (panel_room.Object.Active) panel_room.Close();
    });

    public void ShowLair(bool shown)
    {
        foreach (var part in behindRoom) part.Alpha = shown ? 1 : 0;
    }

    /// <summary>Reads the beast's record anew.</summary>
    public void NeedFlushData()
    {
        serverData = Player.GetDoubleBossData();
        ShowBoss(GamePara.GetDoubleBossData(serverData.GetVal("boss_info", 0)));
        count = serverData.GetVal("left_times", 0);
        text_leftCount.Text = $"剩余次数:{count}";
        ShowHealth();
        ShowWhetherOpen();
        StopRoutine(rankCoro);
        rankCoro = StartRoutine(RankTask());
    }

    protected override void OnWake()
    {
        base.OnWake();
        btn_match.AddListener(() => Enter(panel_pipei));
        btn_lookRoom.AddListener(() => Enter(panel_roomList));
        btn_creatRoom.AddListener(() => Enter(panel_creatRoom));
        btn_ranking.AddListener(ClickRanking);
        btn_award.AddListener(panel_award.Open);
        StartRoutine(TimeTask());
        StartRoutine(AttackTask());
        topUI!.BackCallBack += ClickBack;
        topUI.GoToResSpecialFunc = jump =>
        {
            if (panel_room.MayLeaveFor("前往商城")) jump();
        };
    }

    void ClickBack()
    {
        if (panel_room.Object.Active) panel_room.ClickBack();
        else Ui.SkipWidget(SystemType.玩法);
    }

    void ShowRoom(Hashtable room)
    {
        if (!panel_room.Object.Active)
        {
            // An invitation can be accepted over any of them.
            foreach (var panel in (DBPanelBase[])[panel_roomList, panel_creatRoom, panel_ranking, panel_award])
                if (panel.Object.Active) panel.Close();
            panel_room.Open();
        }
        ShowLair(false);
        panel_room.Load(room);
    }

    void ShowBoss(Hashtable? row)
    {
        text_bossInfo.Text = row.GetVal("info", "");
        text_bossAdvice.Text = row.GetVal("advice", "");
        text_name.Text = row.GetVal("name", "");
        text_title.Text = row.GetVal("title", "");
        boss.SkinName = row.GetVal("spine", "")!;
        head.Load(boss.SkinName, FollowedHours());
    }

    void Enter(DBPanelBase panel)
    {
        if (_CheckEnter()) panel.Open();
    }

    /// <summary>Says why the player can't raid now.</summary>
    bool _CheckEnter()
    {
        var limit = GamePara.gameConfig.GetVal("pve_boss_limitlevel", 0);
        var refusal = Player.GetHeroGrade() < limit ? $"等级不满足,账号{limit}级后可参与"
            : !Player.SystemIsUnlock(SystemType.世界Boss) ? Player.GetSystemUnlockInfo(SystemType.世界Boss).GetVal("tipsStr", "")
            : isBossDead ? "Boss已被击杀"
            : isNoStart ? "活动未开始，无法点击"
            : isEnd ? "活动结束，无法点击"
            : count < 1 ? "次数不足，无法参与" : null;
        if (refusal is not null) Ui.ShowMessage(refusal);
        return refusal is null;
    }

    /// <summary>The hours that are on, else those that come next, else the last ones of the day.</summary>
    internal static (DateTime Start, DateTime End) FollowedHours()
    {
        // The tables were read on some day before.
        var (now, hours) = (GamePara.GetServerTime(), GamePara.pve_boss_openTimes);
        var (start, end) = hours.FirstOrDefault(each => now.TimeOfDay <= each.End.TimeOfDay, hours[^1]);
        return (now.Date + start.TimeOfDay, now.Date + end.TimeOfDay);
    }

    /// <summary>The hours are over, or will be within a moment: the server's clock may be a little ahead.</summary>
    internal static bool IsClosing()
    {
        var (now, (start, end)) = (GamePara.GetServerTime(), FollowedHours());
        return now < start || now.AddSeconds(5) > end;
    }

    IEnumerator AttackTask()
    {
        while (true)
        {
            yield return untilAttack;
            boss.Overlay(1, Attack);
        }
    }

    IEnumerator TimeTask()
    {
        while (true)
        {
            yield return second;
            ShowWhetherOpen();
        }
    }

    void ShowWhetherOpen()
    {
        var (now, (start, end)) = (GamePara.GetServerTime(), FollowedHours());
        (isNoStart, isEnd) = (now < start, now > end);
        var canFight = !isNoStart && !isEnd && !isBossDead && count > 0;
        foreach (var button in (Button[])[btn_match, btn_lookRoom, btn_creatRoom]) button.Get<Image>()!.Material = canFight ? null : Material.Grey;
    }
}
