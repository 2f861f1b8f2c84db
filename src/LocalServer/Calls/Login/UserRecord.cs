/*
 * Builds the table that a client gets about its own player, both at a login and when it asks for
 * its data. Of fetches the player's components, fills a new Hashtable from them, and then adds
 * what needs a loop or a condition. The part about past seasons and the guild's totals comes from
 * ProfileCalls.AddPast, which public profiles use too. Seasons has to be fetched before the
 * components whose numbers it can change.
 */
namespace Keepfall.LocalServer;

/// <summary>The table that tells a client who its player is and what it has. Never sent to anybody else: it holds secrets.</summary>
static class UserRecord
{
    /// <summary>
    /// The items whose counts go into the record. The key of each comes from PrizeTables.KeyOf, so
    /// an item added here needs a key there.
    /// </summary>
    static readonly int[] counters =
    [
        ItemId.Coin, ItemId.Gem, ItemId.Coupon, ItemId.BuildingMaterial, ItemId.HeroExperience, ItemId.CastleExperience,
        ItemId.HeroFragment, ItemId.SiegeToken, ItemId.SkinFragment, ItemId.RenameCard, Tournament.Ticket,
    ];

    public static Hashtable Of(Player player)
    {
        // First, because a season's turn changes the points and the money.
        var seasons = player.Get<Seasons>();
        var pass = player.Get<BattlePass>();
        var standing = player.Get<Standing>();
        var heroes = player.Get<Heroes>();
        var profile = player.Get<Profile>();
        var keys = player.Get<Keys>();
        // Where Untold holds a season, its number is sent in place of the current one, under
        // seasonid and likewise under warmake_seasonid.
        var record = new Hashtable
        {
            ["id"] = player.Id,
            ["name"] = player.Name,
            ["chat_secret"] = player.Realm.Server.Tickets.RoomSecret(player.Id),
            ["store_secret"] = player.Realm.Server.Tickets.StoreSecret(player.Id),
            ["createtime"] = player.Created.DateTime,
            ["head"] = profile.Head,
            ["headbox"] = profile.Frame,
            ["title"] = profile.Title,
            ["position"] = profile.LocationName,
            ["guide"] = player.Get<Guides>().Text(),
            ["is_weskel_lock"] = player.Get<Visits>().PhoneRewarded,
            ["weiwang"] = standing.Points,
            ["maxweiwang"] = standing.BestPoints,
            ["win"] = standing.Wins,
            ["lose"] = standing.Losses,
            ["continuewin"] = standing.Streak,
            ["max_continuewin"] = standing.BestStreak,
            ["nowformation"] = heroes.Played,
            ["job_formation"] = heroes.ForTournament,
            ["show_roles"] = heroes.Shown.Join(','),
            ["unlock_key"] = keys.Count,
            ["hecheng_box_num"] = player.Get<Synthesis>().Progress,
            ["left_key_time"] = keys.SecondsToNext,
            ["seasonid"] = seasons.Untold?.Season ?? seasons.Season,
            ["season_prize_winnum"] = seasons.Wins,
            ["share_info"] = player.StampOf(player.Get<Sharing>().LastPaid),
            ["first_pay"] = player.Get<FirstCharge>().Text,
            ["warmake_seasonid"] = pass.Untold?.Season ?? pass.Season,
            ["seven_day_info"] = player.Get<Tasks>().SevenDays.Text(player),
            ["leitai_day_coin_num"] = player.Get<ArenaPurse>().CoinsToday,
            ["yiyuan_status"] = player.Get<Tasks>().OneYuan.IsBought,
            ["user_get_dayprize_num"] = player.Get<DuelHistory>().DoubledWins,
        };
        var membership = player.Get<GuildMembership>();
        record["guild_cd"] = membership.Left.ToUnixTimeSeconds();
        record["donation_day_num"] = membership.GiftsToday;
        // Two numbers in one text: today's requests, and the time of the next one in Unix seconds.
        // Max turns times before 1970 into 0, so 3 requests with a default time read 3,0 and not a
        // large negative number.
        record["donation_num"] = $"{membership.RequestsToday},{Math.Max(0, membership.NextRequest.ToUnixTimeSeconds())}";
        ProfileCalls.AddPast(record, player);
        record["is_open_userdata"] = profile.IsOpen ? 1 : 0;
        record["report_num"] = player.Get<Reports>().Today.Count;
        foreach (var item in counters) record[PrizeTables.KeyOf(item)] = player.Inventory.Count(item);
        // The key is set only if Last has a value. After two renames the text is 2, a bar and the
        // Unix seconds of the last one.
        if (player.Get<Renames>() is { Last: { } last } renames) record["change_name_info"] = $"{renames.Count}|{last.ToUnixTimeSeconds()}";
        return record;
    }
}
