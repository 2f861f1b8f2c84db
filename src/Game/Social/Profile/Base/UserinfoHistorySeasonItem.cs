using System.Collections;

namespace Keepfall.Game;

/// <summary>A season of the player's, as a ticket. A click pulls out its stub with the fights, or pushes it back.</summary>
public sealed class UserinfoHistorySeasonItem : Component
{
    const float PullSeconds = .2f;

    static readonly Color current = Color.Parse("B5232E"), past = Color.Parse("5A3A2C");

    /// <summary>The papers of the current season, and of one that is closed. Open ones have their full colour.</summary>
    static readonly Color currentPaper = ZMethodTool.RGBToColor(239, 203, 153), closedPaper = Color.Parse("#e6e6e6");

    public UiRect left = null!, right = null!;
    public Button seasonBut = null!;
    public Image rankImage = null!, heroImage = null!;
    public Label season = null!, rankName = null!, rank = null!, time = null!;
    public Label wins = null!, fights = null!, heroWins = null!, heroFights = null!, heroWinRate = null!;

    public event QelEvent<UserinfoHistorySeasonItem>? ClickSeasonEvent;

    bool isCurrent;

    /// <summary>The stub is out.</summary>
    public bool isFold { get; private set; }

    /// <param name="data">"id", "weiwang", and the fights and wins: all, and those with the hero played most.</param>
    public void Open(Hashtable data)
    {
        var (id, points, hero) = (data.GetVal("id", 0), data.GetVal("weiwang", 0), data.GetVal("role_id", 0));
        var (won, fought) = (data.GetVal("role_win_num", 0), data.GetVal("role_fight_num", 0));
        var row = GamePara.GetSeasonData(id);
        season.Text = $"S{id}赛季";
        isCurrent = id == GamePara.GetCurrentSeasonNum();
        season.Color = isCurrent ? current : past;
        rankImage.Sprite = ZResTool.GetRankIcon(points);
        rankName.Text = MWCupAward.RankName(points);
        rank.Text = RankNumberOrStarLevelShow.Text(points);
        time.Text = $"{row.GetVal<DateTime>("season_start"):yyyy.MM.dd}-{row.GetVal<DateTime>("season_end"):MM.dd}";
        heroImage.Sprite = UserInfoHeroImage.HeadOf(hero);
        wins.Text = data.GetVal("fight_win_num", 0).ToString();
        fights.Text = data.GetVal("fight_num", 0).ToString();
        heroWins.Text = won.ToString();
        heroFights.Text = fought.ToString();
        heroWinRate.Text = $"{(fought == 0 ? 0 : Math.Round(won * 100m / fought, 1)):0.#}%";
    }

    public void Show(bool is_fold, bool is_anima)
    {
        isFold = is_fold;
        foreach (var paper in new[] { left, right }) paper.Get<Image>()!.Color = isCurrent ? currentPaper : is_fold ? Color.White : closedPaper;
        var rect = Object.Rect;
        var size = rect.SizeDelta with { X = left.Size.X + (is_fold ? right.Size.X : 0) };
        rect.StopTweens();
        if (is_anima) rect.Tween(Prop.Size, size, PullSeconds).With(Ease.Linear);
        else rect.SizeDelta = size;
    }

    protected override void OnWake() => seasonBut.AddListener(() => ClickSeasonEvent?.Invoke(this), UISoundType.打开面板);
}
