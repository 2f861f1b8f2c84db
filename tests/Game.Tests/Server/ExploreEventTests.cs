/*
 * Checks what happens to a player who explores: a merchant, a treasure and a game of dice, which
 * come after enough deeds in a day. Explore writes deeds straight into the player's state, On
 * lists the events that are running, and Own sets an exact number of an item. Most tests bring an
 * event about this way, then use it through server calls and check that it pays and ends as it
 * should.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ExploreEventTests : ServerTest
{
    /// <summary>Fragments of which five may lie in one place.</summary>
    const int Fragment = Prize.SkillCards + 10012;

    [Fact]
    public void Each_event_comes_once_a_day_when_the_player_has_done_enough_and_leaves_after_its_time()
    {
        var player = LogIn();
        const string All = "map_goods map_random map_shop";
        // The deeds add up over the day: 2 bring nothing, 3 the merchant, 8 the treasure and 14
        // the dice. The last 20 show that nothing further comes.
        foreach (var (deeds, on) in new[] { (2, ""), (1, "map_shop"), (5, "map_goods map_shop"), (6, All), (20, All) })
        {
            Explore(player, deeds);
            Assert.Equal(on, On(player));
        }
        // The treasure and the dice are gone within three hours, and the merchant within four.
        Server.Skip(TimeSpan.FromHours(3));
        Assert.Equal("map_shop", On(player));
        Server.Skip(TimeSpan.FromHours(1));
        Assert.Equal("", On(player));
        // A day after the first deeds the count has begun anew, so three bring the merchant again
        // in spite of the 34 before.
        Server.Skip(TimeSpan.FromHours(20));
        Explore(player, 3);
        Assert.Equal("map_shop", On(player));
    }

    [Fact]
    public void Nothing_comes_before_the_first_waystone()
    {
        var player = LogIn();
        player.Call("GetExploreMapBoxPrize", 1, 1, "104");
        Assert.Equal(0, player.Read(static each => each.Get<ExploreEvents>().Deeds));
        player.Edit(static each => each.Get<Exploration>().Levels["1_1"].Assets.Clear());
        Restart(veteran: true);
        player = LogIn("veteran");
        // The same chest that counted for nothing above counts as a deed for this player.
        player.Call("GetExploreMapBoxPrize", 1, 1, "104");
        Assert.Equal(1, player.Read(static each => each.Get<ExploreEvents>().Deeds));
    }

    [Fact]
    public void The_merchant_sells_each_good_as_often_as_he_says()
    {
        var player = LogIn();
        Assert.Equal("活动已经结束了", player.Refused("BuyEventShopGoods", 1001));
        Explore(player, 3);
        var goods = Maps(player).GetVal<Hashtable>("map_shop").GetValList<Hashtable>("shop_list")!;
        Assert.Equal(6, goods.Count);
        // Picks a good that is paid for in coins, since the test hands out coins for it.
        var good = goods.Find(static good => good.GetVal("price", "").StartsWith("1,", StringComparison.Ordinal))!;
        var (id, price, most) = (good.GetVal("shopid", 0), EventPrice.Parse(good.GetVal("price", "")).Amount, good.GetVal("max_count", 0));
        var item = Prize.StrToPrize(good.GetVal("goods_info", ""));
        // Without a coin the purchase fails. The grant below then pays for one more than the
        // merchant sells, so the last refusal comes from his limit, and exactly one price is left
        // over.
        player.Edit(each => each.Inventory.Pay(ItemId.Coin, each.Inventory.Count(ItemId.Coin)));
        player.Refused("BuyEventShopGoods", id);
        player.Grant(ItemId.Coin, price * (most + 1));
        for (var i = 0; i < most; i++) player.Call("BuyEventShopGoods", id);
        Assert.Equal("购买次数已达上限", player.Refused("BuyEventShopGoods", id));
        Assert.Equal((price, item.count * most), (player.Count(ItemId.Coin), player.Count(item.itemId)));
        Assert.Equal("商人没有这件商品", player.Refused("BuyEventShopGoods", 9999));
    }

    [Fact]
    public void There_is_room_for_a_treasure_on_every_map_from_its_first_waystone_on()
    {
        foreach (var map in Tables.Maps.Values)
        {
            var room = map.Clearings().ToHashSet();
            Assert.DoesNotContain(map.Items.SelectMany(static item => item.GetGridPosList()), room.Contains);
            // What is found before the first waystone, and the waystone itself. Reach gets these
            // as the things to look past, as if the player had just come that far.
            var first = map.FindsOf(map.gods[0]).Append<PveItemBase>(map.gods[0]).ToHashSet();
            // Wherever the hero may stand by then, there must be a free cell that he can get to
            // and that Reach gives a value of 4 or more.
            Assert.All(map.Reach(map.start, first.Contains).Keys,
                hero => Assert.Contains(map.Reach(hero, first.Contains), cell => cell.Value >= 4 && room.Contains(cell.Key)));
        }
    }

    [Fact]
    public void The_treasure_is_dug_up_once_by_whoever_can_reach_it()
    {
        var player = LogIn();
        Explore(player, 8);
        // The treasure lies on map 1_1, so digging on another map is refused even while the event
        // is on.
        player.Refused("GetExploreBoxPrize", 2, 1);
        var treasure = player.Read(static each => each.Get<ExploreEvents>().Treasure!);
        player.Edit(static each => each.Get<Exploration>().Levels["1_1"].X = 11);
        Assert.Equal("离得太远了", player.Refused("GetExploreBoxPrize", 1, 1));
        player.Edit(static each => each.Get<Exploration>().Levels["1_1"].X = -9);
        player.Call("GetExploreBoxPrize", 1, 1);
        // Explore costs no stamina, so the 20 missing from 120 are the price of digging. The gems
        // are the 100 of a new player and those in the treasure.
        Assert.Equal((100, 100 + treasure.Contents.CountOf(ItemId.Gem)), (player.Count(ExploreStamina.Item), player.Count(ItemId.Gem)));
        player.Refused("GetExploreBoxPrize", 1, 1);
        Assert.Equal("map_shop", On(player));
    }

    /// <summary>
    /// Besides malformed text these try another item, no or negative fragments, and six in one
    /// place. Three places of 5, 5 and 1 keep to that limit but need 11 of the 10 owned. Four
    /// places are too many even with one fragment each.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("x")]
    [InlineData("1000100,1")]
    [InlineData("2010012,0")]
    [InlineData("2010012,-3")]
    [InlineData("2010012,6")]
    [InlineData("2010012,5|2010012,5|2010012,1")]
    [InlineData("2010012,1|2010012,1|2010012,1|2010012,1")]
    public void A_stake_that_is_too_high_or_makes_no_sense_is_refused(string stake)
    {
        var player = LogIn();
        Explore(player, 14);
        Own(player, Fragment, 10);
        player.Refused("GetExploreEventTouziPrize", stake);
        // A refused stake costs nothing and leaves the dice on, so the player can try again.
        Assert.Equal((10, "map_goods map_random map_shop"), (player.Count(Fragment), On(player)));
    }

    [Fact]
    public void A_win_doubles_the_stake_and_a_loss_takes_it_and_either_ends_the_event()
    {
        HashSet<int> outcomes = [];
        // Chance decides the game, so it is played until both a win and a loss have been seen.
        // Playing ends the event, which is why each pass logs in and explores again.
        for (var i = 0; outcomes.Count < 2; i++)
        {
            var player = LogIn();
            Explore(player, 14);
            Own(player, Fragment, 10);
            var throws = player.Call<Hashtable>("GetExploreEventTouziPrize", $"{Fragment},4|{Fragment},1").GetValList<Hashtable>("all_reasult_tb")!;
            // A tie is thrown again, so all throws before the last are ties and the last one
            // decides.
            Assert.All(throws.SkipLast(1), static one => Assert.Equal(one["user_num"], one["ai_num"]));
            var isWon = throws[^1].GetVal("is_win", 0);
            // The stake is 4 + 1 = 5 of 10 fragments: a win leaves 15 and a loss 5.
            Assert.Equal((isWon == 1, isWon == 1 ? 15 : 5), (throws[^1].GetVal("user_num", 0) > throws[^1].GetVal("ai_num", 0), player.Count(Fragment)));
            player.Refused("EndExploreEventTouzi");
            outcomes.Add(isWon);
        }
    }

    static Hashtable Maps(TestPlayer player) => player.Call<Hashtable>("GetUserAllExploreMapData");

    /// <summary>The events that are on.</summary>
    static string On(TestPlayer player) =>
        string.Join(' ', Maps(player).Keys.Cast<string>().Where(static key => key.StartsWith("map_", StringComparison.Ordinal)).Order());

    /// <summary>Does so many things on the first map, on which nothing blocks the way.</summary>
    static void Explore(TestPlayer player, int deeds) => player.Edit(each =>
    {
        var level = each.Get<Exploration>().Levels["1_1"];
        // Deeds count from the first waystone on. Waystones already there are left out, so a
        // second call adds none twice.
        foreach (var god in Tables.Maps["1_1"].gods.Where(god => !level.Waystones.Contains(god.id))) level.Waystones.Add(god.id);
        foreach (var monster in Tables.Maps["1_1"].monsters) level.Monsters[monster.id] = new(0);
        for (var i = 0; i < deeds; i++) each.Get<ExploreEvents>().Count();
    });

    static void Own(TestPlayer player, int item, int count) => player.Edit(each =>
    {
        // Pays away what is there first, so that the count is exact whatever the player had.
        each.Inventory.Pay(item, each.Inventory.Count(item));
        each.Inventory.Grant(item, count);
    });
}
