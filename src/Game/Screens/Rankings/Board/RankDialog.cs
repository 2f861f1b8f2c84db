/*
 * Runs the rankings dialog on top of RankingDataCenter, which holds the chosen ranking, the
 * filter, the loaded lists and the menu's offset. Arrive builds the menu and shows the current
 * ranking. ChangeRank and SelectService share one order: Leave stores how the old list stood, then
 * the choice changes, then Show draws the new one. Show opens the hall of fame, redraws a list
 * that was left a short while ago, or loads it afresh. While a list is on screen, OnFrame renews
 * it from time to time.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>All rankings of the game: a menu of groups, the chosen list with its filter and the player's own row, and the hall of fame.</summary>
public sealed class RankDialog : OnceDialog, IJumpTarget
{
    /// <summary>Widths of a row, beside the title that some rankings bring and without one.</summary>
    const float Narrow = 839, Wide = 945;

    const float HintTime = .2f;

    /// <summary>The flag of the dot that points at the region until it was chosen once.</summary>
    const string LocationFlag = "IsShowLocation";

    /// <summary>
    /// commonRank_games is active for rankings with a list and inactive for the hall of fame; Leave
    /// and OnFrame read that flag to know whether there is a list to store or renew.
    /// </summary>
    public SceneObject menu = null!, commonRank_games = null!;
    public RankPlateItem RankPlateItem = null!;
    public RankView rankView = null!;
    public HallofFame hallofFame = null!;

    /// <summary>People only; residents too.</summary>
    public ButCommonItem thisService = null!, allService = null!;

    public Label CurrentLocationText = null!, RankRuleText = null!, nameTitle = null!, danTitleText = null!, valueTitleText = null!, RankAwardTitle = null!;
    public SceneObject LocationGroup = null!, selectLocationRedPoint = null!, locationTitle = null!, RankAwardGroup = null!;
    public Image RankAwardIcon = null!;

    /// <summary>Over the dialog; its sheet has a line for each title.</summary>
    public SceneObject RankAwardHintDialog = null!;
    public UiRect RankAwardHintLineParent = null!;
    public Label RankAwardHintLines = null!;
    public UiRect header = null!;

    /// <summary>
    /// By the plate's id, so that Show can mark the chosen ranking and ShowDots can find the hall's
    /// plate.
    /// </summary>
    readonly Dictionary<int, RankPlateItem> plates = [];

    /// <summary>Since the list was loaded.</summary>
    float seconds;

    /// <summary>
    /// The latest request. Show stops it before another list is drawn, and OnFrame waits for it to
    /// end.
    /// </summary>
    Routine? loading;

    static RankingData Ranking => RankingDataCenter.Current;

    /// <summary>Prizes are for places among all, residents too.</summary>
    static bool ShowsAward => Ranking.IsShowAward && RankingDataCenter.CurrentFiltrationType == RankingFiltrationType.AllService;

    static int OwnTier => GamePara.GetDuanWei(Player.GetUserField(UserDataFieldType.当前威望));

    public void Arrive(SystemType system, string[] parameters)
    {
        // The hall of fame opens at the season before the current one: in season 9 it shows 8.
        RankingDataCenter.CurrentDisplaySeason = GamePara.GetCurrentSeasonNum() - 1;
        var open = RankingDataCenter.OpenPlates().ToList();
        foreach (var (item, (plate, rankings)) in menu.Fill(RankPlateItem, open))
        {
            item.Init(plate, rankings, ChangeRank);
            // Has to be filled before ShowDots and Show below, which go through the plates.
            plates[plate.GetVal("id", 0)] = item;
        }
        thisService.Init("玩家", () => SelectService(RankingFiltrationType.ThisService));
        allService.Init("全部", () => SelectService(RankingFiltrationType.AllService));
        SetRankLocation();
        ShowDots();
        Show(animated: false);
        StartRoutine(ScrollMenu());
        FadeIn();
    }

    public void SelectLocation()
    {
        // The dot goes with the first click, even if no region is chosen afterwards.
        JRedPointTools.SetBool(LocationFlag, false);
        ShowDots();
        Ui.Open<RankLocation>()?.Open(() =>
        {
            // The choice may come after this dialog was closed, when its labels must not be
            // touched.
            if (Destroyed) return;
            SetRankLocation();
            var list = RankingDataCenter.CurrentList;
            // Without a loaded row of the player, the new label is enough. Otherwise the region is
            // written both to his own row and to his place in the list, if he is on it, so that
            // both show it without another request.
            if (list.SelfRankInfo is not { } own) return;
            own["position"] = RankingDataCenter.CurrentLocationName;
            list.RankingInfos.GetData(Player.userId, "memberid")?["position"] = own["position"];
            rankView.list.FlushData();
            rankView.selfRank.Load(own);
        });
    }

    /// <summary>Unfolds what the title beside the list needs.</summary>
    public void _OpenAwardHintDialog()
    {
        RankAwardHintLines.Text = string.Join('\n', Ranking.AwardHintStrs);
        RankAwardHintDialog.Active = true;
        // A sheet that is still folding up must stop first, or its animation would work against
        // the one that opens it from height 0.
        RankAwardHintLineParent.StopTweens();
        RankAwardHintLineParent.LocalScale = new(1, 0, 1);
        RankAwardHintLineParent.Tween(Prop.Scale, new(1), HintTime);
    }

    /// <summary>
    /// The hint stays active until the sheet has folded up, as the animation would not be seen
    /// otherwise.
    /// </summary>
    public void CloseAwardHintDialog() =>
        RankAwardHintLineParent.Tween(Prop.Scale, new(1, 0, 1), HintTime).WhenDone(() => RankAwardHintDialog.Active = false);

    public override void Close()
    {
        // Leave reads the live view, so it comes before the base class closes the dialog. The
        // menu's offset is kept for ScrollMenu at the next opening.
        Leave();
        RankingDataCenter.CurrentRankLeftViewY = menu.Rect.AnchoredPosition.Y;
        base.Close();
    }

    protected override void OnWake()
    {
        base.OnWake();
        rankView.NeedsMore += () => Load(RankingDataCenter.LoadNext);
        JRedPointTools.AddListenter(ShowDots);
    }

    /// <summary>
    /// Pairs with OnWake; a listener left behind would call into a destroyed dialog.
    /// </summary>
    protected override void OnDestroy() => JRedPointTools.RemoveListenter(ShowDots);

    protected override void OnFrame()
    {
        seconds += Time.Delta;
        // Renews only when the interval is over, a list is on screen and no request is running.
        // Loading a further page also sets the clock back, since it goes through Load.
        if (seconds < RankingDataCenter.FlushInterval || !commonRank_games.Active || loading is { Running: true }) return;
        Load(RankingDataCenter.Renew);
    }

    /// <summary>Scrolls the menu to where it was left, once it has its height.</summary>
    IEnumerator ScrollMenu()
    {
        yield return null;
        menu.Rect.SetAnchoredPosY(RankingDataCenter.CurrentRankLeftViewY);
    }

    void ChangeRank(RankingData ranking)
    {
        if (ranking == Ranking) return;
        // Leave writes to CurrentList, so it must run while that is still the list being left.
        Leave();
        RankingDataCenter.Current = ranking;
        // A ranking without the wider filter falls back to people only, and the filter stays so
        // when the player moves on to another ranking.
        if (!ranking.IsShowAllServer) RankingDataCenter.CurrentFiltrationType = RankingFiltrationType.ThisService;
        Show(animated: true);
    }

    void SelectService(RankingFiltrationType filter)
    {
        if (filter == RankingDataCenter.CurrentFiltrationType) return;
        Leave();
        RankingDataCenter.CurrentFiltrationType = filter;
        Show(animated: true);
    }

    /// <summary>Remembers how the list was left.</summary>
    void Leave()
    {
        if (!commonRank_games.Active) return;
        RankingDataCenter.CurrentList.EndTime = GamePara.GetServerTime();
        RankingDataCenter.CurrentList.CurrentDragPosition = rankView.Offset;
    }

    void Show(bool animated)
    {
        // An answer still awaited for the previous list would otherwise be drawn into this one.
        loading?.Stop();
        rankView.Opened = null;
        foreach (var plate in plates.Values) plate.Show(Ranking.RankingId, animated);
        var isHall = Ranking.RankingId == RankingDataCenter.HallOfFame;
        commonRank_games.Active = !isHall;
        hallofFame.Object.Active = isHall;
        if (isHall)
        {
            hallofFame.Open(RankingDataCenter.CurrentDisplaySeason);
            return;
        }
        ShowHeader();
        var list = RankingDataCenter.CurrentList;
        // A list is reused if it has the player's row and was left less than ClickFlushInterval
        // seconds ago. With an interval of 30, one left 20 seconds ago returns at its old offset,
        // and one left 40 seconds ago is loaded again.
        if (list.SelfRankInfo is not null && (GamePara.GetServerTime() - list.EndTime).TotalSeconds < RankingDataCenter.ClickFlushInterval)
        {
            seconds = 0;
            ShowList(list.CurrentDragPosition);
            return;
        }
        rankView.Wait();
        Load(RankingDataCenter.Renew);
    }

    /// <summary>
    /// Takes a function, so the request is made inside the routine. The offset is read after the
    /// answer, which keeps what the player scrolled while waiting.
    /// </summary>
    void Load(Func<QelRequest> request)
    {
        seconds = 0;
        loading = StartRoutine(Wait());

        IEnumerator Wait()
        {
            yield return request();
            ShowList(rankView.Offset);
        }
    }

    void ShowList(float offset) => rankView.Show(RankingDataCenter.CurrentList, ShowsAward ? Narrow : Wide, offset);

    void ShowHeader()
    {
        var (ranking, isOfGuilds) = (Ranking, Ranking.CurrentRankingDisplayType == RankingDisplayType.Union);
        thisService.Load(RankingDataCenter.CurrentFiltrationType == RankingFiltrationType.ThisService);
        allService.Load(RankingDataCenter.CurrentFiltrationType == RankingFiltrationType.AllService);
        allService.Object.Active = ranking.IsShowAllServer && RankingDataCenter.AllServiceIsUnlock;
        LocationGroup.Active = locationTitle.Active = !isOfGuilds;
        // The same choice of width as in ShowList, so that the header stays in line with the rows.
        header.SetSizeDeltaX(ShowsAward ? Narrow : Wide);
        nameTitle.Text = isOfGuilds ? "公国" : "城主";
        danTitleText.Object.Active = ranking.CurrentRankingDisplayType == RankingDisplayType.PlayerShowDan;
        danTitleText.Text = ranking.TitleName;
        // With a tier column, the ranking's title heads that column and this one is for the
        // points; without it, the title heads the values.
        valueTitleText.Text = danTitleText.Object.Active ? "威望值" : ranking.TitleName;
        var interval = JExtensioon.GetTimeString(GamePara.gameConfig.GetVal("rank_list_refresh_time", 0));
        var goal = ranking.MinimumReqyurenmentsDescribe + "到达" + ranking.MinimumReqyurenments;
        RankRuleText.Text = $"上榜规则：{goal},排名最高的前{RankingDataCenter.RankMaxValue}名{(isOfGuilds ? "公国" : "玩家")}可以进入排行榜\n刷新规则：排行榜每{interval}刷新一次";
        RankAwardGroup.Active = ShowsAward;
        if (!ShowsAward) return;
        RankAwardTitle.Text = ranking.AwardTitle;
        // The title depends on the player's own tier, and its plate stays grey until he has earned
        // it.
        RankAwardIcon.Sprite = ZResTool.GetTitlePlate(ranking.AwardId(OwnTier));
        RankAwardIcon.Material = ranking.HasAward(OwnTier) ? null : Material.Grey;
    }

    void SetRankLocation() => CurrentLocationText.Text = RankingDataCenter.CurrentLocationName;

    void ShowDots()
    {
        selectLocationRedPoint.Active = JRedPointTools.GetBool(LocationFlag, true);
        // A change of the dots can call this before Arrive has filled the plates, and the hall's
        // plate may not be open, so a missing one is passed over.
        plates.GetValueOrDefault(RankingDataCenter.HallPlate)?.SetRedPoint(Player.GetRankRedPoint());
    }
}
