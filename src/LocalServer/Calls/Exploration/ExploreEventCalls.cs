/*
 * Handles the events that appear on the exploration maps: a merchant who sells goods, a treasure
 * to dig up and a game of dice for staked items. ExploreEvents keeps their state and does the
 * buying, digging and rolling. AddEvents is called from ExplorationCalls and writes an entry for
 * each event that is on, so a missing key tells that the event is off.
 */
namespace Keepfall.LocalServer;

static class ExploreEventCalls
{
    [Call]
    static Hashtable BuyEventShopGoods(Player player, int good) => player.Get<ExploreEvents>().Buy(good).ToTable();

    [Call]
    static Hashtable GetExploreBoxPrize(Player player, int map, int level) => player.Get<ExploreEvents>().Dig(map, level).ToTable();

    /// <param name="stake">Fragments, such as 2020010,3|7101,2.</param>
    [Call]
    static object GetExploreEventTouziPrize(Player player, string stake)
    {
        // The sample above becomes the pairs (2020010, 3) and (7101, 2). A piece that isn't
        // exactly two numbers refuses the call before Roll is reached.
        Prizes places = [.. stake.Split('|').Select(static place =>
            IdList.Parse(place) is [var item, var count] ? (item, count) : throw new RefusedException("请先放入道具"))];
        // Throws are numbered from 1 in the order of Roll. A tie isn't a win: 4 against 4 gives
        // is_win 0.
        var (throws, won) = player.Get<ExploreEvents>().Roll(places);
        return new
        {
            all_reasult_tb =
                throws.Select(static (dice, i) => new { id = i + 1, user_num = dice.Yours, ai_num = dice.His, is_win = dice.Yours > dice.His ? 1 : 0 }),
            prize_tb = won.ToTable(),
        };
    }

    [Call]
    static void EndExploreEventTouzi(Player player) => player.Get<ExploreEvents>().LeaveDice();

    /// <summary>Adds the events that are on to the record of the maps.</summary>
    public static void AddEvents(Hashtable answer, ExploreEvents events)
    {
        // An end of 0 means that the event is off. Otherwise the value is kept as end, and
        // Merchant is expected to be there; the treasure below follows the same rule.
        if (events.MerchantUntil is not 0 and var end)
        {
            // Sold is both the offer and the tally: a row is listed if its shopid is a key there,
            // and the value goes out as has_buy_count.
            var goods = Tables.Get("pve_event_goods").Where(row => events.Merchant!.Sold.ContainsKey(row.Int("shopid")));
            answer["map_shop"] = new { limit_time = end, shop_list = goods.Select(row => GoodOf(row, events.Merchant!.Sold[row.Int("shopid")])) };
        }
        if (events.TreasureUntil is not 0 and var gone)
        {
            var treasure = events.Treasure!;
            var place = ZMethodTool.Split(treasure.Level, '_', 0);
            answer["map_goods"] = new
            {
                limit_time = gone,
                map_id = place[0],
                level_id = place[1],
                pos_id = $"{treasure.X},{treasure.Y}",
                prize_str = treasure.Contents.ToString(),
                cost_num = ExploreTreasure.Price,
            };
        }
        if (events.DiceUntil is not 0 and var over) answer["map_random"] = new { limit_time = over };
    }

    static object GoodOf(Row row, int sold) => new
    {
        goods_info = row.Text("goods_info"),
        max_count = row.Int("max_count"),
        has_buy_count = sold,
        price = row.Text("price"),
        mark_word = row.Text("mark_word"),
        shopid = row.Int("shopid"),
    };
}
