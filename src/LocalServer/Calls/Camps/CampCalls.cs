/*
 * Answers the calls of the camp event: its state, joining, prizes, the search for a fight and the
 * ranking. The round and the scores are worked out anew from the player's clock on each request,
 * and nothing is kept here. What belongs to one player, such as his camp and the prizes he took,
 * lies in his Camps.
 */
namespace Keepfall.LocalServer;

/// <summary>The two camps.</summary>
static class CampCalls
{
    const int TakesPart = 1, NotSignedUp = 2, NormalTicketGoods = 34, DoubleTicketGoods = 35, LongestList = 50;

    [Call]
    static object InitGame(Player player)
    {
        var round = CampRound.At(player.Now);
        var (camps, scores, offset) = (player.Get<Camps>(), new CampScores(player.Realm, round), player.Now.Offset);
        // Null if the player has no entry in this round's scores; the reply then says "not signed
        // up", with no camp and a score of 0.
        var entry = scores.All.Find(entry => entry.Id == player.Id);
        // "score_rewards" has one digit for each row of "camp_level", in table order: 0 if that
        // prize was taken, otherwise 1. With three levels and only the first taken it is "011".
        return new
        {
            if_game = entry is null ? NotSignedUp : TakesPart,
            join_prize = Rows("camp_join"),
            left = scores.Members(Camp.Left),
            right = scores.Members(Camp.Right),
            enroll_end = Seconds(round.SignUpEnd, offset),
            act_begin = Seconds(round.FightsBegin, offset),
            act_end = Seconds(round.FightsEnd, offset),
            camp_all_rank = scores.PlaceOf(player.Id),
            camp_user_rank = scores.PlaceOf(player.Id, entry?.Camp),
            user_score = entry?.Score ?? 0,
            camp_all_num = new { left = scores.Total(Camp.Left), right = scores.Total(Camp.Right) },
            game_level = Rows("camp_level"),
            hero_skill = new { hero = Bonuses(heroes: true), skill = Bonuses(heroes: false) },
            user_info = new
            {
                camp = (entry?.Camp ?? Camp.None).Key(),
                score_rewards = string.Concat(Tables.Get("camp_level").Select(level => camps.Taken.Contains(level.Id) ? 0 : 1)),
                ticket = player.Inventory.Count(Camps.Ticket),
                doble_ticket = player.Inventory.Count(Camps.DoubleTicket),
            },
        };

        // The comparison reads as (type == role) == heroes, so false selects every bonus card that
        // isn't a hero. A percent of 15 goes out as 0.15.
        object Bonuses(bool heroes) =>
            from bonus in round.Bonuses
            where Prize.GetTypeById(bonus.Card) == PrizeType.role == heroes select new { id = bonus.Card, add = bonus.Percent / 100f };
    }

    [Call]
    static Hashtable PointGameApply(Player player, int camp) => player.Get<Camps>().Join((Camp)camp).ToTable();

    [Call]
    static Hashtable GetGamePrize(Player player, int id) => player.Get<Camps>().Take(id).ToTable();

    /// <param name="goods">The shop's number of the ticket.</param>
    [Call]
    static object StartPvpGame(Player player, int goods, int retry)
    {
        var camps = player.Get<Camps>();
        Refuse.Unless(camps.MayFight, "活动没有进行");
        Refuse.Unless(goods is NormalTicketGoods or DoubleTicketGoods, "没有这种门票");
        // Only the two known goods get this far, so whatever isn't the normal ticket is the double
        // one.
        var ticket = goods == NormalTicketGoods ? Camps.Ticket : Camps.DoubleTicket;
        Refuse.If(player.Inventory.Count(ticket) < 1, "门票不足");
        // The ticket has only been counted so far; the search takes its id along.
        player.Realm.Server.Duels.Search(player, new CampSearch(camps.Camp, ticket));
        return new { need_time = Matchmaker.ExpectedWait(player.Realm) };
    }

    /// <param name="list">"all", or the camp's key.</param>
    [Call]
    static object CampRankType(Player player, string list)
    {
        var all = new CampScores(player.Realm, CampRound.At(player.Now)).All;
        var shown = list == "all" ? all : all.FindAll(entry => entry.Camp.Key() == list);
        // Looked up before the list is cut to 50, so a player in place 73 still gets his own row.
        // It is -1 if he isn't in the shown list, for instance when he asks for the other camp.
        var own = shown.FindIndex(entry => entry.Id == player.Id);
        return new { rank_info = shown.Take(LongestList).Select(RowOf), user_info = own < 0 ? null : RowOf(shown[own], own) };

        // "rank" is the place in the shown list and "all_rank" the place among both camps: third
        // in a camp may be ninth overall.
        object RowOf(CampScores.Entry entry, int index)
        {
            var person = Person.Find(player.Realm, entry.Id);
            return new
            {
                rank = index + 1,
                all_rank = all.IndexOf(entry) + 1,
                uid = entry.Id,
                name = person?.Name ?? "",
                head = person?.Head ?? 0,
                headbox = person?.Frame ?? 0,
                camp = entry.Camp.Key(),
                score = entry.Score,
            };
        }
    }

    /// <summary>
    /// Reads the time as local to the offset: 08:00 on 1 January 1970 at +8 hours gives 0. A UTC or
    /// local DateTime whose offset doesn't agree makes the constructor throw.
    /// </summary>
    internal static long Seconds(DateTime time, TimeSpan offset) => new DateTimeOffset(time, offset).ToUnixTimeSeconds();

    internal static IEnumerable<Hashtable> Rows(string table) => Tables.Get(table).Select(static row => row.Cells);
}
