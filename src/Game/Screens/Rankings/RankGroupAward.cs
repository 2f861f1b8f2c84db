using System.Collections;

namespace Keepfall.Game;

/// <summary>A group of places, and its prizes.</summary>
public sealed class RankGroupAward : Component
{
    public AwardTemp awardTemp = null!;
    public PlaceMark place = null!;
    public Label text_result = null!;
    public SceneObject rect_parent = null!;

    /// <summary>The groups by their last places.</summary>
    static readonly (int Last, string Name)[] groups = [(1, "第1名"), (3, "2-3名"), (10, "4-10名"), (30, "11-30名"), (100, "31-100名")];

    /// <param name="row">"rank", the last place of the group, and "prize".</param>
    public void Open(Hashtable row)
    {
        var group = Array.FindIndex(groups, group => group.Last == row.GetVal("rank", 0));
        if (group >= 0) text_result.Text = groups[group].Name;
        place.Show(group + 1);
        place.Object.Active = group >= 0 && group < place.medals.Length;
        foreach (var (tile, prize) in rect_parent.Fill(awardTemp, Prize.StrToPrizeList(row.GetVal("prize", "")))) tile.Load(prize, showCount: true);
    }
}
