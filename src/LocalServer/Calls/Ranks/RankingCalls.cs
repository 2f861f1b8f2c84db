/*
 * Answers with pages of the rankings that the server's Rankings supplies, along with a row for the
 * player or the player's guild. GetNewRankInfo serves the dialog and shapes its rows with OfPerson
 * or OfGuild. GetRankInfos and GetUnionRankInfos each hand a local Row to List, which checks the
 * range, cuts the page and shapes the own row with the same function. Place 0 stands for somebody
 * without a listed place.
 */
namespace Keepfall.LocalServer;

/// <summary>The ranking dialog, and the ranking list with the points of all players and guilds.</summary>
static class RankingCalls
{
    const int PeopleOnly = 1;

    /// <summary>The list names the places up to this one; behind it, how large a part of all is better.</summary>
    const int LastNumbered = 1000;

    const int LongestPage = 50;

    /// <param name="ranking">A row of "ranking_list_limit".</param>
    /// <param name="first">Places count from 1.</param>
    /// <param name="filter">1 leaves out residents.</param>
    [Call]
    internal static Hashtable GetNewRankInfo(Player player, int ranking, int first, int last, int filter)
    {
        var (realm, own) = (player.Realm, player.Get<Standing>());
        var most = Tables.Parameters.Int("rank_max_value");
        // The tier matters for the ranking of the player's own tier; the others are asked for with
        // 0.
        var list = realm.Server.Rankings.Get(realm, ranking, filter != PeopleOnly, ranking == RankingBoard.OwnTier ? own.Tier : 0);
        var ofGuilds = RankingBoard.IsOfGuilds(ranking);
        // The range is cut and not refused: if "rank_max_value" were 100, a request for 0 to 500
        // would read 1 to 100.
        var answer = new Hashtable
        {
            ["all_rank"] =
                list.Page(Math.Max(1, first), Math.Min(last, most), (entry, place) => ofGuilds ? OfGuild(realm, entry, place) : OfPerson(realm, entry, place)),
        };
        // In a ranking of guilds the own row is the guild's. A player without a guild gets an
        // answer that lacks "user_rank".
        if (ofGuilds)
        {
            if (player.Get<GuildMembership>().Guild is { } guild) answer["user_rank"] = OfGuild(realm, RankingBoard.EntryOf(guild, ranking), Listed(guild.Id));
            return answer;
        }
        // Rankings that Scores doesn't know go by the points of the player's standing.
        var score = Scores.Has(ranking) ? realm.Scores.Of(ranking, player) : own.Points;
        answer["user_rank"] = OfPerson(realm, new(player.Id, player.Name, score), Listed(player.Id));
        return answer;

        // A place behind the limit is told as 0, though the row keeps its score: with a limit of
        // 100, place 100 stays and 101 becomes 0.
        int Listed(int id)
        {
            var place = list.PlaceOf(id);
            return place <= most ? place : 0;
        }
    }

    /// <summary>
    /// The number is looked up in the location table first, and the Id of the row found is what the
    /// profile stores.
    /// </summary>
    [Call]
    static void ChangeUserPosition(Player player, int id) => player.Get<Profile>().Location = Tables.Get("ranking_list_location")[id].Id;

    [Call]
    static object GetRankInfos(Player player, int first, int last)
    {
        var realm = player.Realm;
        return List(realm, RankingBoard.Everybody, first, last, Row, player.Id, new(player.Id, player.Name, player.Get<Standing>().Points));

        Hashtable Row(Ranking.Entry entry, int place)
        {
            var person = Person.Find(realm, entry.Id)!;
            var (wins, losses) = Resident.Find(entry.Id) is { } resident ? (resident.Wins, resident.Losses)
                : (realm.GetPlayer(entry.Id).Get<Standing>().Wins, realm.GetPlayer(entry.Id).Get<Standing>().Losses);
            // With 3 wins and 1 loss the rate is 0.75. Without a duel it is 0, because dividing 0
            // by 0 as floats would give NaN.
            return new()
            {
                ["rank"] = place, ["userid"] = person.Id, ["name"] = person.Name, ["head"] = person.Head, ["headbox"] = person.Frame,
                ["weiwang"] = entry.Points, ["win_rate"] = wins + losses == 0 ? 0 : (float)wins / (wins + losses),
            };
        }
    }

    [Call]
    static object GetUnionRankInfos(Player player, int first, int last)
    {
        var own = player.Get<GuildMembership>().Guild;
        // Without a guild both the id and the entry are null, and List sends null as "user".
        return List(player.Realm, RankingBoard.Guilds, first, last, Row, own?.Id, own is null ? null : RankingBoard.EntryOf(own, RankingBoard.Guilds));

        Hashtable Row(Ranking.Entry entry, int place) => new()
        {
            ["rank"] = place, ["guild_id"] = entry.Id, ["name"] = entry.Name, ["icon"] = Guild.Get(player.Realm, entry.Id).Emblem, ["weiwang"] = entry.Points,
        };
    }

    /// <param name="own">Whom the player's own row shows; null without one.</param>
    static object List(Realm realm, int ranking, int first, int last, Func<Ranking.Entry, int, Hashtable> shape, int? id, Ranking.Entry? own)
    {
        // From here on first is at least 1 and last isn't below it, which the page below relies
        // on.
        Refuse.If(first < 1 || last < first, "参数错误:名次");
        var list = realm.Server.Rankings.Get(realm, ranking);
        var place = list.PlaceOf(id ?? 0);
        var row = own is null ? null : shape(own, place);
        // Places 1 to 1000 get no "rank_num". Behind them it is the place divided by the count:
        // 1500 of 6000 gives 0.25. Place 0 gives 1 without a division, so an empty list does no
        // harm.
        if (place is 0 or > LastNumbered) row?["rank_num"] = place == 0 ? 1f : (float)place / list.Count;
        // The page ends at the lowest of three places: the 50th from first, last, and 1000. From
        // 980 to 2000 these are 1029, 2000 and 1000, so it ends at 1000. Adding as long keeps a
        // huge first from overflowing.
        return new
        {
            all = list.Page(first, (int)Math.Min(Math.Min((long)first + LongestPage - 1, last), LastNumbered), shape),
            time = realm.Server.Rankings.Time.ToUnixTimeSeconds(),
            user = row,
        };
    }

    /// <summary>
    /// The score is the ranking's own, but the tier comes from the person's points, so the two can
    /// differ in rankings that count something else.
    /// </summary>
    static Hashtable OfPerson(Realm realm, Ranking.Entry entry, int place)
    {
        var person = Person.Find(realm, entry.Id)!;
        return new()
        {
            ["rank"] = place,
            ["memberid"] = person.Id,
            ["name"] = person.Name,
            ["head"] = person.Head,
            ["headbox"] = person.Frame,
            ["position"] = person.Location,
            ["score"] = entry.Points,
            ["duanwei_id"] = Standing.TierOf(person.Points),
        };
    }

    /// <summary>
    /// The guild's id goes out as "memberid", the key that OfPerson uses for a person's id.
    /// </summary>
    static Hashtable OfGuild(Realm realm, Ranking.Entry entry, int place) => new()
    {
        ["rank"] = place,
        ["memberid"] = entry.Id,
        ["name"] = entry.Name,
        ["icon"] = Guild.Get(realm, entry.Id).Emblem,
        ["score"] = entry.Points,
    };
}
