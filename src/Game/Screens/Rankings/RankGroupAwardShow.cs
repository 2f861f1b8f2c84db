namespace Keepfall.Game;

/// <summary>What the places of a season's end pay.</summary>
public sealed class RankGroupAwardShow : OnceDialog
{
    public RankGroupAward awardItem = null!;
    public SceneObject parent = null!;

    public void Open()
    {
        var first = 1;
        var ranges = GamePara.gameConfig.GetVal("season_place_prize", "").Split('|');
        foreach (var (i, (row, range)) in parent.Fill(awardItem, ranges).Index())
        {
            var (last, prizes) = range.Split(':') is [var place, var list] ? (int.Parse(place), list.Replace(';', '|')) : (first, "");
            row.Open(i, first, last, prizes);
            first = last + 1;
        }
        FadeIn();
    }
}
