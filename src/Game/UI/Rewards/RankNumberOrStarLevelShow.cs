using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows prestige as a number, or at the top rank as stars, each with its own icon.</summary>
public class RankNumberOrStarLevelShow : Component
{
    public enum ShowType { Rank, Star }

    public enum SetLayoutGroupPos { Left, Right, Top, Bottom, Spacing }

    public bool canUseStar;

    /// <summary>The value of the row that takes the spacing.</summary>
    public SetLayoutGroupPos setType = SetLayoutGroupPos.Spacing;

    public float rankSpacing, starSpacing;
    public Vector2 rankSize, starSize;
    public Image rankIcon = null!;
    public UiRect? rect;
    public RowLayout? layoutGroup;
    public Sprite? rankSprite, starSprite;

    int number;

    /// <summary>The prestige from which stars are shown.</summary>
    public static int ShowStarNumber => GamePara.duanweiunlock.Keys.Max();

    /// <summary>Prestige for each star.</summary>
    public static int OneStarNeedRankNumber =>
        GamePara.pipeiduanweiguize.GetValueOrDefault(GamePara.GetDuanWeiConfig(ShowStarNumber).GetVal("id", 0)).GetVal("getscoremax", 30);

    /// <summary>The points, or the stars in their place.</summary>
    public static string Text(int points) =>
        points < ShowStarNumber ? points.ToString() : $"★x{StarsOf(points)}";

    public static int StarsOf(int points) => (int)Math.Ceiling((double)(points - ShowStarNumber) / OneStarNeedRankNumber);

    public ShowType type { get; private set; }

    /// <summary>The text beside the icon.</summary>
    public string showContent { get; private set; } = "";

    public virtual void Load(int rankNumber)
    {
        number = rankNumber;
        SetRankShow();
    }

    /// <summary>Counts from the next <see cref="Load"/> on.</summary>
    public void SetIsStarShow(bool isStar) => canUseStar = isStar;

    public void SetRankShow()
    {
        var stars = canUseStar && number >= ShowStarNumber;
        type = stars ? ShowType.Star : ShowType.Rank;
        showContent = stars ? $"x{StarsOf(number)}" : number.ToString();
        rankIcon.Sprite = stars ? starSprite : rankSprite;
        rankIcon.Rect.SetSize(stars ? starSize : rankSize);
        SetSpacing(stars ? starSpacing : rankSpacing);
    }

    protected override void OnWake()
    {
        rect ??= Object.Rect;
        layoutGroup ??= Get<RowLayout>();
    }

    void SetSpacing(float spacing)
    {
        if (layoutGroup is not { } row) return;
        var whole = MathF.Truncate(spacing);
        if (setType == SetLayoutGroupPos.Spacing) row.Spacing = spacing;
        else row.Padding = setType switch
        {
            SetLayoutGroupPos.Left => row.Padding with { Left = whole },
            SetLayoutGroupPos.Right => row.Padding with { Right = whole },
            SetLayoutGroupPos.Top => row.Padding with { Top = whole },
            _ => row.Padding with { Bottom = whole },
        };
    }
}
