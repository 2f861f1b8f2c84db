namespace Keepfall.LocalServer;

/// <summary>The likes that a player gives to the best three of the last season, one for each.</summary>
[SavedAs("season-likes")]
sealed class SeasonLikes : PlayerRecord
{
    public int Season { get; private set; }

    /// <summary>Their places.</summary>
    public SortedSet<int> Liked { get; } = [];

    public IEnumerable<int> Of(int season) => season == Season ? Liked : [];

    public Prizes Give(int season, int place)
    {
        Refuse.Unless(season == Seasons.At("season", Player.Now) - 1, "只能给上个赛季的城主点赞");
        var ranking = SeasonRanking.Of(Player.Realm, season);
        Refuse.Unless(ranking.FamousOf(Player.Realm).Any(famous => famous.Place == place), "没有这个名次");
        if (Season != season) Liked.Clear();
        Season = season;
        Refuse.Unless(Liked.Add(place), "已经点过赞了");
        ranking.Likes[place] = ranking.Likes.GetValueOrDefault(place) + 1;
        return Player.Inventory.Grant(Tables.Parameters.Prizes("rank_members_awards"));
    }
}
