namespace Keepfall.Game;

/// <summary>A range of places at a season's end, and its prizes.</summary>
public sealed class RankGroupAward : Component
{
    public AwardTemp awardTemp = null!;
    public PlaceMark place = null!;
    public Label text_result = null!;
    public SceneObject rect_parent = null!;

    /// <param name="index">Of the range; the first three have medals.</param>
    /// <param name="prizes">In the tables' form.</param>
    public void Open(int index, int first, int last, string prizes)
    {
        text_result.Text = first == last ? $"第{first}名" : $"{first}-{last}名";
        place.Show(index + 1);
        place.Object.Active = index < place.medals.Length;
        foreach (var (tile, prize) in rect_parent.Fill(awardTemp, Prize.StrToPrizeList(prizes))) tile.Load(prize, showCount: true);
    }
}
