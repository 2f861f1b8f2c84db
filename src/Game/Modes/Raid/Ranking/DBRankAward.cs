using System.Collections;

namespace Keepfall.Game;

public sealed class DBRankAward : Component
{
    public Label text_rank = null!, text_award = null!;
    public Image medal = null!;

    /// <summary>Of the first three places, and of all others.</summary>
    public Sprite[] medals = [];

    /// <param name="place">Of the row in its table.</param>
    public void Load(int place, Hashtable row)
    {
        text_rank.Text = row.GetVal("showrank", "");
        text_rank.Color = DBRankItem.ColorOf(place);
        text_award.Text = row.GetVal("prize", "")!.Split(',')[1];
        medal.Sprite = medals[Math.Min(place, medals.Length) - 1];
    }
}
