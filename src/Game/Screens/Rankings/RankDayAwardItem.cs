using System.Collections;

namespace Keepfall.Game;

/// <summary>A range of points, and its daily prizes.</summary>
public sealed class RankDayAwardItem : Component
{
    /// <summary>The upper limit of the last range.</summary>
    const string Endless = "999999";

    public AwardTemp awardTemp = null!;
    public Label index = null!, scoreArea = null!;
    public SceneObject prizes = null!, selected = null!;

    /// <param name="row">A row of "duanwei_day_prize".</param>
    public void Load(Hashtable row, int points)
    {
        index.Text = row.GetVal("id", "");
        var area = row.GetVal("score_area", "")!;
        scoreArea.Text = area.Replace("~" + Endless, "+");
        selected.Active = ZMethodTool.Split(area, '~', 0) is [var low, var high] && low <= points && points <= high;
        foreach (var (tile, prize) in prizes.Fill(awardTemp, Prize.StrToPrizeList(row.GetVal("rewords", "")))) tile.Load(prize, showCount: true);
    }
}
