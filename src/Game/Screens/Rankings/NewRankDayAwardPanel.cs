/*
 * Lists the daily prizes by points and opens scrolled to the selected row.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What each number of points brings a day.</summary>
public sealed class NewRankDayAwardPanel : OnceDialog
{
    public RankDayAwardItem row = null!;
    public ScrollView rows = null!;

    public void Open()
    {
        var points = Player.GetUser().GetVal("weiwang", 0);
        var lines = rows.Content.Object.Fill(row, GamePara.RANK_DAYAWARDS_DATA.Values).ToList();
        foreach (var (line, record) in lines) line.Load(record, points);
        rows.Content.FlushSize();
        // Needs the rows loaded, as it reads their marks. 1 is the top: the third of five rows
        // gives 1 - 2/4 = 0.5.
        rows.VerticalPosition = 1 - lines.FindIndex(static line => line.Tile.selected.Active) / (lines.Count - 1f);
        FadeIn();
    }
}
