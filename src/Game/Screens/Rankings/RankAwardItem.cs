using System.Collections;

namespace Keepfall.Game;

/// <summary>A range of places, and its prizes.</summary>
public sealed class RankAwardItem : Component
{
    public PlaceMark place = null!;
    public AwardTemp rankAward = null!;
    public SceneObject all = null!, campWin = null!, campRank = null!, own = null!;

    /// <param name="row">"left" and "right", the first and the last place; "rewards", or of a camp "win_rewards" and "fail_rewards".</param>
    public void Load(Hashtable row, bool ofCamp, bool isLast, bool isMine)
    {
        var (first, last) = (row.GetVal("left", 0), row.GetVal("right", 0));
        place.Show(first, isLast ? $"{first}+" : first == last ? null : $"{first}-{last}");
        own.Active = isMine;
        Fill(all, "rewards", !ofCamp);
        Fill(campWin, "win_rewards", ofCamp);
        Fill(campRank, "fail_rewards", ofCamp);

        void Fill(SceneObject parent, string column, bool shown)
        {
            parent.Active = shown;
            ShowPrizes(parent, rankAward, row.GetVal(column, ""));
        }
    }

    /// <summary>A hero comes once, and a title has no count.</summary>
    public static void ShowPrizes(SceneObject parent, AwardTemp award, string prizes)
    {
        foreach (var (tile, prize) in parent.Fill(award, Prize.StrToPrizeList(prizes)))
            tile.Load(prize.type == PrizeType.role ? new Prize(prize.itemId, 1) : prize, showCount: prize.type != PrizeType.title);
    }
}
