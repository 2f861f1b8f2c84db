using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>All tiers side by side on a castle wall, with the prizes between them: what each unlocks, and how far the player has come.</summary>
public sealed class RAWidget : ZWidget<RAWidget>, ITipFollower
{
    /// <summary>Canvas units: before the first step and after the last, and the widths of a tier and a prize.</summary>
    const float StartX = 130, TierWidth = 236, PrizeWidth = 156;

    /// <summary>Where in the view the walker stands while there is road on both sides.</summary>
    const float WalkerInView = 560;

    const float ScrollSeconds = .3f;

    public ScrollView rankAwardScroll = null!;
    public UiRect carpet = null!, marker = null!;

    /// <summary>As far as the player has ever been.</summary>
    public UiRect best = null!;
    public HeroDisplayItem walker = null!;
    public Label weiwangTipText = null!;
    public SceneObject steps = null!;
    public RankUnlockItem unlockItem = null!;
    public DuanWeiRankItem prizeItem = null!;
    public RankWidgetInfo rankWidgetInfo = null!;

    /// <summary>The ground of the claim buttons: golden for the first prize that waits.</summary>
    public Sprite firstClaim = null!, claim = null!;
    public SeasonPrizeBox seasonBox = null!;
    public UnlockInfo unlockInfo = null!;

    /// <summary>The points of each step and the middle of its place, from 0 at the start.</summary>
    readonly List<(int Points, float X)> places = [(0, 0)];
    readonly List<DuanWeiRankItem> prizes = [];
    readonly List<RankUnlockItem> tiers = [];

    /// <summary>The points at which the walker was last.</summary>
    float stood;

    DuanWeiRankItem? FirstWaiting => prizes.Find(static prize => prize.CanClaim);

    static string SeenSetting => Player.userId + "/tiers";

    protected override string OpeningSound => ZSoundTool.S_Form_Open;

    public override void Open()
    {
        base.Open();
        topUI!.Load(SystemType.对战);
        if (prizes.Count == 0) Build();
        walker.Init(HeroDisplayItem.PlayedSkin);
        Refresh();
        var points = Player.GetUserField(UserDataFieldType.当前威望);
        var seen = Math.Min(Settings.Int(SeenSetting), points);
        Settings.Set(SeenSetting, points);
        Settings.Save();
        StopRoutines();
        stood = seen;
        StartRoutine(walker.Walk(seen, points, StandAt));
        if (seen == points) ShowFirstWaiting();
    }

    /// <summary>Brings a tier's banner to the left edge, and unfolds its cards beside it.</summary>
    public void ShowUnlocks(RankUnlockItem tier)
    {
        StopRoutines();
        StandAt(Player.GetUserField(UserDataFieldType.当前威望));
        walker.Loop();
        var x = tier.Object.Rect.AnchoredPosition.X;
        var view = ViewOf(x, TierWidth / 2);
        rankAwardScroll.Stop();
        rankAwardScroll.Content.Tween(Prop.AnchoredX, view, ScrollSeconds)
            .WhenDone(() => unlockInfo.Open(GamePara.duanweiunlock[tier.rankNumber], Player.GetMaxWeiWang() < tier.rankNumber, x + view, TierWidth / 2));
    }

    public void MoveAwardShowAllInfo(float addX)
    {
        rankAwardScroll.Movement = ScrollMovement.Unrestricted;
        rankAwardScroll.Stop();
        rankAwardScroll.Content.Tween(Prop.AnchoredX, rankAwardScroll.Content.AnchoredPosition.X - addX, ScrollSeconds);
    }

    public void CloseInfoDailog() => rankAwardScroll.Movement = ScrollMovement.Elastic;

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.BackCallBack += static () =>
        {
            NoviceES.Dispatch(NoviceES.E_DuanWei_Back);
            Ui.BackOrHome();
        };
        seasonBox.Claimed += prizes => Claimed(prizes, seasonBox.Object.Rect);
    }

    void Refresh()
    {
        if (Destroyed) return;
        rankWidgetInfo.LoadData();
        seasonBox.Load();
        best.SetSizeDeltaX(XOf(Player.GetMaxWeiWang()));
        foreach (var tier in tiers) tier.ShowStatus();
        foreach (var prize in prizes) prize.ShowStatus(Player.GetMaxWeiWang());
        var first = FirstWaiting;
        foreach (var prize in prizes) prize.getAwardBtn.Get<Image>()!.Sprite = prize == first ? firstClaim : claim;
    }

    void Claimed(Hashtable? prizes, UiRect from)
    {
        Player.FlushAwardStatus(Refresh);
        Ui.OpenShowAwardWidget(prizes, from);
    }

    void Build()
    {
        var x = StartX;
        var starts = MWCupAward.Tiers.Select(static points => (Points: points, Prize: (Hashtable?)null));
        var rewards = MWCupAward.Road.Select(static row => (Points: MWCupAward.PointsOf(row), Prize: (Hashtable?)row));
        foreach (var (points, row) in starts.Concat(rewards).OrderBy(static step => step.Points))
        {
            var width = row is null ? TierWidth : PrizeWidth;
            var middle = x + width / 2;
            x += width;
            if (points > places[^1].Points) places.Add((points, middle));
            if (row is null)
            {
                var tier = Place(unlockItem, middle);
                tier.Load(points);
                tiers.Add(tier);
                continue;
            }
            var prize = Place(prizeItem, middle);
            prize.Load(row);
            prize.OnClaimed += Claimed;
            prizes.Add(prize);
        }
        rankAwardScroll.Content.SetSizeDeltaX(x + StartX);
    }

    T Place<T>(T template, float x) where T : Component
    {
        var made = template.Copy(steps);
        made.Object.Rect.SetAnchoredPosX(x);
        return made;
    }

    float XOf(float points)
    {
        var passed = places.FindLastIndex(step => step.Points <= points);
        if (passed == places.Count - 1) return places[passed].X;
        var (from, to) = (places[passed], places[passed + 1]);
        return float.Lerp(from.X, to.X, (points - from.Points) / (to.Points - from.Points));
    }

    /// <summary>Scrolls back to the first prize that waits.</summary>
    void ShowFirstWaiting()
    {
        if (FirstWaiting is not { } first) return;
        var content = rankAwardScroll.Content;
        content.SetAnchoredPosX(Math.Max(content.AnchoredPosition.X, ViewOf(first.Object.Rect.AnchoredPosition.X, PrizeWidth / 2)));
    }

    void StandAt(float points)
    {
        var x = XOf(points);
        foreach (var tier in tiers)
            if (Passes(tier.rankNumber)) ZResTool.ShowEffect("uiB_JSTB04", tier.rankIcon.Object)?.Object.Destroy(2);
        foreach (var prize in prizes)
            if (Passes(prize.weiWang)) prize.Pass();
        stood = points;
        carpet.SetSizeDeltaX(x);
        marker.SetAnchoredPosX(x);
        weiwangTipText.Text = RankNumberOrStarLevelShow.Text((int)points);
        rankAwardScroll.Content.SetAnchoredPosX(ViewOf(x, WalkerInView));

        bool Passes(int step) => stood < step && points >= step;
    }

    /// <summary>The content's position that has a point of the road at that distance from the view's left edge, as far as the road goes.</summary>
    float ViewOf(float x, float inView) =>
        Math.Clamp(inView - x, Math.Min(0, rankAwardScroll.Object.Rect.Size.X - rankAwardScroll.Content.Size.X), 0);
}
