using System.Collections;

namespace Keepfall.Game;

/// <summary>A line of the ranking list. The player's own one also stands below the list.</summary>
public abstract class RankingRow : TempBase
{
    static readonly Color[] topColors = [Color.Parse("#fbe0b8"), Color.Parse("#d3ece9"), Color.Parse("#ddd9f2")];
    static readonly Color ownColor = Color.Parse("#ffdf9c");

    public Image ground = null!;
    public PlaceMark place = null!;
    public Label point = null!;

    /// <summary>It stands below the list.</summary>
    public bool isSelf;

    public event QelEvent<RankingRow>? OnClick;

    public Hashtable data { get; private set; } = [];

    /// <summary>The player's own, or that of his guild.</summary>
    protected abstract bool IsOwn { get; }

    public sealed override void Load(object record)
    {
        data = (Hashtable)record;
        var rank = data.GetVal("rank", 0);
        ground.Color = IsOwn && !isSelf ? ownColor : rank >= 1 && rank <= topColors.Length ? topColors[rank - 1] : Color.White;
        place.Show(rank, data.ContainsKey("rank_num") ? OutsideText(data.GetVal("rank_num", 0f)) : null);
        point.Text = data.GetVal("weiwang", 0).ToString();
        ShowWho();
    }

    public void Click() => OnClick?.Invoke(this);

    /// <param name="share">The place as a share of all, for somebody who isn't among the first.</param>
    protected abstract string OutsideText(float share);

    protected abstract void ShowWho();
}
