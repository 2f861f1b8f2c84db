/*
 * Joins a finished season's ranking with the persons in it, the likes for each place and the
 * player's own likes. GetRankMembersInfo reads them and asks HeroOf for each hero, while
 * GiveRankLikes adds a like through the player's SeasonLikes.
 */
namespace Keepfall.LocalServer;

/// <summary>The best three of the seasons that are over.</summary>
static class HallOfFameCalls
{
    [Call]
    static object GetRankMembersInfo(Player player, int season)
    {
        var ranking = SeasonRanking.Of(player.Realm, season);
        return new
        {
            rank_info = from famous in ranking.FamousOf(player.Realm)
                        select new
                        {
                            // Likes are kept by place and not by person; a place without an entry
                            // shows 0.
                            rank_id = famous.Place,
                            userid = famous.Person.Id,
                            name = famous.Person.Name,
                            head = famous.Person.Head,
                            headbox = famous.Person.Frame,
                            rank_score = famous.Points,
                            add_check_num = ranking.Likes.GetValueOrDefault(famous.Place),
                            roleid = HeroOf(player.Realm, famous.Person.Id, season),
                        },
            check_info = player.Get<SeasonLikes>().Of(season).Join(','),
        };
    }

    [Call]
    static Hashtable GiveRankLikes(Player player, int season, int place) => player.Get<SeasonLikes>().Give(season, place).ToTable();

    /// <summary>The hero that somebody played most in that season.</summary>
    static int HeroOf(Realm realm, int id, int season)
    {
        // A resident has one hero for all seasons. A player's comes from the history of that
        // season or, if it has no entry, from the hero played now.
        if (Resident.Find(id) is { } resident) return resident.Hero;
        var player = realm.GetPlayer(id);
        return player.Get<SeasonHistory>().Past.Find(past => past.Season == season)?.Hero ?? player.Get<Heroes>().Played;
    }
}
