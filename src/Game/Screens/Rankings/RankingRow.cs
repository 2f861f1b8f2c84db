using System.Collections;

namespace Keepfall.Game;

/// <summary>A line of the ranking list. The player's own one also stands below the list.</summary>
public abstract class RankingRow : TempBase
{
    static readonly Color[] topColors = [Color.Parse("#f4c384"), Color.Parse("#94c1bf"), Color.Parse("#a09cc4")];
    static readonly Color[] topNames = [Color.Parse("#74430a"), Color.Parse("#1d5a56"), Color.Parse("#3b347c")];
    static readonly Color cellShade = Color.Parse("#eee6da"), textColor = Color.Parse("#4a2f3f"), openedColor = Color.Parse("#c1fff3");

    public Image ground = null!;

    /// <summary>The ground behind the tier's name.</summary>
    public Image? cell;
    public PlaceMark place = null!;
    public Label point = null!;

    /// <summary>It stands below the list.</summary>
    public bool isSelf;

    RankView? View => field ??= Object.FindAbove<RankView>();

    public Hashtable data { get; private set; } = [];

    /// <summary>For the name, by place.</summary>
    protected Color NameColor => data.GetVal("rank", 0) is > 0 and var rank && rank <= topNames.Length ? topNames[rank - 1] : textColor;

    protected virtual string ScoreText => data.GetVal("weiwang", 0).ToString();

    /// <summary>Takes the place's place for somebody who isn't in the list.</summary>
    protected virtual string? PlaceText => data.ContainsKey("rank_num") ? OutsideText(data.GetVal("rank_num", 0f)) : null;

    /// <summary>The player's own, or that of his guild.</summary>
    protected abstract bool IsOwn { get; }

    /// <summary>Marks it, unless it is among the first three.</summary>
    protected virtual Color OwnColor => Color.Parse("#ffe0a4");

    public sealed override void Load(object record)
    {
        data = (Hashtable)record;
        var rank = data.GetVal("rank", 0);
        ground.Color = GroundColor(rank);
        cell?.Color = ground.Color * cellShade;
        place.Show(rank, PlaceText);
        point.Text = ScoreText;
        ShowWho();
    }

    Color GroundColor(int rank)
    {
        if (!isSelf && View?.Opened == data) return openedColor;
        if (rank >= 1 && rank <= topColors.Length) return topColors[rank - 1];
        return IsOwn ? OwnColor : Color.White;
    }

    public void Click()
    {
        View?.Opened = data;
        OpenProfile();
    }

    /// <param name="share">The place as a share of all, for somebody who isn't among the first.</param>
    protected virtual string OutsideText(float share) => "未上榜";

    protected abstract void ShowWho();

    protected abstract void OpenProfile();
}
