/*
 * Answers the calls of the castle challenge: its state, the end of a fight, chests, cards and the
 * ranking of endless levels. The rules lie in the player's CastleChallenge; the methods here hand
 * it the arguments and shape its results into the fields that the client reads. Only the ranking
 * is put together here, from an EndlessRanking of the whole realm.
 */
namespace Keepfall.LocalServer;

static class CastleChallengeCalls
{
    [Call]
    static object GetUserCastlePveinfo(Player player)
    {
        var mode = player.Get<CastleChallenge>();
        // A level is listed if it has stars or a score. Union drops the doubles, and whichever of
        // the two is missing goes out as 0.
        return new
        {
            level = mode.Round,
            progress = mode.RoundStars,
            guanqia = mode.Stars.Keys.Union(mode.Scores.Keys)
                .Select(id => new { guanqia_id = id, stars = mode.Stars.GetValueOrDefault(id), user_score = mode.Scores.GetValueOrDefault(id) }),
            tili = mode.Energy,
            next_time = mode.SecondsToNext,
            boxs = string.Join(',', mode.OpenedBoxes),
            skills = CardsOf(mode),
        };
    }

    [Call]
    static object CheckTiliBack(Player player)
    {
        var mode = player.Get<CastleChallenge>();
        return new { tili = mode.Energy, next_time = mode.SecondsToNext };
    }

    /// <param name="deck">Ids of castle parts, separated by "|".</param>
    /// <param name="run">Tells the fights of a client apart.</param>
    [Call]
    static Hashtable CastlePveEndFight(Player player, int level, int result, string deck, float seconds, int run)
    {
        var prizes = player.Get<CastleChallenge>().Finish(level, result, IdList.Parse(deck, '|'), seconds, run);
        // Without prizes the answer is an empty table that lacks the prize key.
        return prizes.Count == 0 ? [] : new() { ["prize"] = prizes.ToTable() };
    }

    /// <param name="hero">For chests with a hero's items; these have none.</param>
    [Call]
    static Hashtable GetCastlePveBoxPrize(Player player, int box, int hero) => player.Get<CastleChallenge>().OpenBox(box).ToTable();

    /// <summary>Places from 1. Whoever is behind them gets the share of the field that is before him, which is always less than 1.</summary>
    [Call]
    static object GetCastlePveRank(Player player, int level, int first, int last)
    {
        // A null from Find fails the pattern as well, so an unknown level is refused like one that
        // isn't endless.
        Refuse.Unless(CastleLevel.Find(level) is { IsEndless: true }, "没有这个关卡");
        var entries = new EndlessRanking(player.Realm, level).Entries;
        // FindIndex gives -1 for a player without an entry, so his place becomes 0.
        var place = entries.FindIndex(entry => entry.Id == player.Id) + 1;
        // Ranks are given before Take and Skip cut the list, so the page from 11 to 20 starts at
        // rank 11.
        var rows = entries.Select(static (entry, index) => new { name = ResidentMark.NameOf(entry.Id, entry.Name), score = entry.Points, rank = index + 1 });
        // A place up to the last one asked for goes out as a whole number, and so does 0 for no
        // entry. Beyond it a share is sent: place 150 of 200, with last at 100, gives 0.75. Place
        // 200 of 200 would give 1 and read like the first place, so the share is capped at .99.
        return new
        {
            time = player.Now.ToUnixTimeSeconds(),
            user = new
            {
                name = player.Name,
                score = player.Get<CastleChallenge>().Scores.GetValueOrDefault(level),
                rank = place <= last ? (object)place : MathF.Min(.99f, MathF.Round((float)place / entries.Count, 2)),
            },
            all = rows.Take(last).Skip(first - 1),
        };
    }

    [Call]
    static void CheckPveUseSkills(Player player, int card) => player.Get<CastleChallenge>().UseCard(card);

    [Call]
    static object BuyPveSkills(Player player, int card)
    {
        // Buys first and reads the cards afterwards, so that the answer counts the new one.
        player.Get<CastleChallenge>().BuyCard(card);
        return new { skills = CardsOf(player.Get<CastleChallenge>()) };
    }

    static object CardsOf(CastleChallenge mode) => mode.SpecialCards.Select(static card => new { skill_id = card.Key, skill_num = card.Value });
}
