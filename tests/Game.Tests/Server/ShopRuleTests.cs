/*
 * The shop's rules are tested from bad purchases to odds: refusals, first-purchase bonus, purse,
 * timed packs, monthly card, wheel, draws, chests and buffs. RichPlayer gives a player plenty of
 * currency, so that a refusal has another reason than poverty, and Holdings turns the inventory
 * into text for comparison. Limits by the day are tested by skipping the server's time between
 * calls. Odds and completeness are tested by thousands of draws within one read of a player's
 * state.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ShopRuleTests : ServerTest
{
    const int Rich = 100_000;

    [Theory]
    [InlineData("BuyShopItem", 11, 2, -1)]
    [InlineData("BuyShopItem", 11, 2, int.MaxValue)]
    [InlineData("BuyShopItem", 21, 6, 1)] // for money
    [InlineData("BuyShopItem", 33, 4, 1)] // of a higher tier
    [InlineData("BuyShopItem", 44, 1, 1)] // in a locked slot
    [InlineData("BuyShopItem", 46, 1, 1)] // Mondays only
    [InlineData("BuyShopItem", 45, 1, 2)]
    [InlineData("BuyGift", 200101, 1, 0)] // for money
    [InlineData("BuyGift", 200103, 6, 0)]
    [InlineData("BuyGift", 200103, -1, 0)]
    [InlineData("BuyGift", 290101, 1, 0)] // nothing spent yet
    [InlineData("BuyGift", 200401, 1, 0)] // not offered
    [InlineData("GetGiftCardPrize", 1)]
    [InlineData("GetGrowUpGiftPrize", 2)]
    [InlineData("GetDoubleRandomPrize", 200104)]
    [InlineData("GetChooseCardPrize", 120000, "2020012,1")]
    [InlineData("GetChooseCardPrize", 120000, "2020012,-1|x")]
    [InlineData("ChooseSkillPartPrize", 5, 0, 0, 0)]
    [InlineData("ChooseSkillPartPrize", 1, 0, 0, 1)] // no ticket
    [InlineData("BuyBuffGift", 7)]
    [InlineData("GetPayBackPrize", 0)]
    [InlineData("BuyHeroFragments", int.MaxValue)]
    public void A_bad_purchase_is_refused_and_changes_nothing(string call, params object[] arguments)
    {
        // The text of the inventory is taken before and after the call, so a purchase that pays
        // first and is refused later would show.
        var ann = RichPlayer();
        var before = Holdings(ann);
        ann.Refused(call, arguments);
        Assert.Equal(before, Holdings(ann));
    }

    [Fact]
    public void The_first_purchase_of_gems_has_its_bonus_once()
    {
        var ann = RichPlayer();
        // Two packs of 60 gems bring 120 and one bonus of 60, not one for each pack. The next pack
        // brings its plain 60. The calls run in the order written, which decides which purchase is
        // the first.
        Assert.Equal<object?>([120 + 60, 60], [ann.Call<Hashtable>("BuyShopItem", 1, 3, 2)["gem"], ann.Call<Hashtable>("BuyShopItem", 1, 3, 1)["gem"]]);
    }

    [Fact]
    public void The_purse_pays_for_orders_and_fills_by_the_day()
    {
        const int SixtyCoupons = 21, AllCoupons = 26;
        var ann = LogIn();
        // A full purse pays for five of these orders and refuses the sixth. One day refills it for
        // one more but not for two, which makes six paid orders in all.
        for (var i = 0; i < 5; i++) Buy(SixtyCoupons);
        Assert.Throws<RefusedException>(() => Buy(SixtyCoupons));
        Server.Skip(TimeSpan.FromDays(1));
        Buy(SixtyCoupons);
        Assert.Throws<RefusedException>(() => Buy(SixtyCoupons));
        Assert.Equal(6 * 60, ann.Count(ItemId.Coupon));

        // After so long the purse must be full and no fuller: the largest order empties it to 0,
        // so the days beyond its limit have added nothing.
        Server.Skip(TimeSpan.FromDays(500));
        Buy(AllCoupons);
        Assert.Equal(0, ann.Read(player => player.Get<Purse>().Left));

        void Buy(int goods)
        {
            // An order is first placed through the client's call and then confirmed on the server.
            // A refusal of either step reaches the caller as an exception.
            var order = ann.Call<Hashtable>("GetPayOrder", goods, "keepfall", 0).GetVal("order_id", "");
            ann.Edit(player => player.Get<Orders>().Confirm(order));
        }
    }

    [Fact]
    public void A_timed_pack_ends_and_is_not_offered_again()
    {
        var ann = RichPlayer();
        ann.Edit(player => player.Get<Standing>().AddPoints(200));
        Assert.Single(ann.Call<IList>("GetAllChufaLibaoInfo"));
        Server.Skip(TimeSpan.FromHours(12));
        Assert.Empty(ann.Call<IList>("GetAllChufaLibaoInfo"));
        ann.Refused("BuyChufaLibaoPrize", 200401);
    }

    [Fact]
    public void The_monthly_card_pays_once_a_day_for_thirty_days()
    {
        var ann = LogIn();
        ann.Edit(player => player.Get<Privileges>().Start(1));
        var paid = 0;
        // 70 half days are 35 days with two tries each. Paying at each try would give more than
        // 30, and so would paying on past the thirtieth day. Try returns a code where Call would
        // end the test.
        for (var half = 0; half < 70; half++, Server.Skip(TimeSpan.FromHours(12)))
            if (ann.Try("GetGiftCardPrize", 1).Code == 0) paid++;
        Assert.Equal(30, paid);
    }

    [Fact]
    public void The_wheel_gives_each_prize_once_a_day()
    {
        var ann = LogIn();
        ann.Grant(Turntable.ExtraTurn, 20);
        // Eight turns must give the indexes 1 to 8 once each, in any order. The ninth is refused
        // although there are tickets left.
        Assert.Equal(Enumerable.Range(1, 8), Enumerable.Range(0, 8).Select(_ => ann.Call<Hashtable>("GetTurntablePrize").GetVal("index", 0)).Order());
        ann.Refused("GetTurntablePrize");
        // 20 tickets less 13 are 7 for eight turns, so one turn of the day was free.
        Assert.Equal(13, ann.Count(Turntable.ExtraTurn));
    }

    [Theory]
    [InlineData(3, ItemId.Coin, 1)]
    [InlineData(2, ItemId.Gem, 2)]
    public void A_hundred_thousand_draws_have_the_stated_odds_and_every_guarantee(int pool, int currency, int commonQuality)
    {
        Restart(veteran: true);
        var ann = LogIn("bob");
        ann.Grant(currency, 100_000_000);
        // 10,000 tens are numbered through from 1 to 100,000, so that the guarantees can be
        // checked by number. The outcome is the card's quality above the pool's common one: 0 is
        // common.
        var outcomes = ann.Read(player => Enumerable.Range(0, 10_000)
            .SelectMany(_ => player.Get<Draws>().Draw(pool, ten: true, discount: false, withTickets: false))
            .Select((stack, index) => (Number: index + 1, Outcome: Card.OfFragment(stack[0].Item).Quality - commonQuality)).ToList());

        // Draw 60 is also a tenth draw, so the stricter rule is asked first: draw 70 needs at
        // least 1, draw 120 at least 2.
        Assert.DoesNotContain(outcomes, draw => draw.Outcome < (draw.Number % 60 == 0 ? 2 : draw.Number % 10 == 0 ? 1 : 0));
        // The guaranteed draws would distort the shares, so only the other 90,000 are compared
        // with the table, whose position in the list is the outcome. Half a percentage point
        // either way is allowed.
        var free = outcomes.FindAll(draw => draw.Number % 10 != 0);
        foreach (var (outcome, percent) in Tables.Parameters.Ints("choujiang_odds").Index())
            Assert.Equal(percent, 100.0 * free.Count(draw => draw.Outcome == outcome) / free.Count, tolerance: .5);
    }

    [Fact]
    public void Every_card_comes_from_chests_and_from_draws_and_every_skill_from_the_daily_deals()
    {
        Restart(veteran: true);
        var ann = LogIn("bob");
        ann.Grant(ItemId.Coin, 100_000_000);
        ann.Grant(ItemId.Gem, 100_000_000);
        HashSet<int> deals = [];
        // The deals of seven days are collected first, because the time can't be skipped inside
        // the read below. The list is made within the read, while the state is at hand.
        for (var day = 0; day < 7; day++, Server.Skip(TimeSpan.FromDays(1)))
            deals.UnionWith(ann.Read(player => new Shelves(player).On(Shelves.Deals).Select(deal => deal.Int("item")).ToList()));

        int[] chests = [19, 29, 39, 49];
        AllComeFrom(Enum.GetValues<CardKind>(), (player, round) => ChestContents.Roll(player, chests[round % chests.Length]));
        // The remainder plus one goes through the pools in turn, from 1 to the last.
        AllComeFrom(Enum.GetValues<CardKind>(),
            (player, round) => player.Get<Draws>().Draw(round % Draws.Pools + 1, true, false, false).SelectMany(stack => stack));
        AllComeFrom([CardKind.Skill], (player, _) => deals.SelectMany(item => player.Inventory.Grant(item, 1)));

        void AllComeFrom(CardKind[] kinds, Func<Keepfall.LocalServer.Player, int, IEnumerable<(int Item, int Count)>> source) => Assert.Empty(ann.Read(player =>
        {
            // Begins with the fragments of the wanted cards and strikes out what each round
            // brings. It stops early once none is missing, and what is left after 8000 rounds is
            // shown by the failed assertion. Cards that come from levels only or have quality 0
            // are not expected.
            var missing = kinds.SelectMany(Card.All).Where(card => card is { FromLevelsOnly: false, Quality: > 0 }).Select(card => card.Fragment).ToHashSet();
            for (var round = 0; round < 8000 && missing.Count > 0; round++) missing.ExceptWith(source(player, round).Select(prize => prize.Item));
            return missing;
        }));
    }

    [Fact]
    public void A_buff_gift_works_until_its_time_or_its_wins_are_used_up()
    {
        var ann = RichPlayer();
        var (box, bricks) = (31, Tables.Get("box_config")[31].Int("maxbuild"));
        ann.Call("BuyBuffGift", 200102);
        ann.Call("BuyBuffGift", Buffs.CoinBuff);
        ann.Refused("BuyBuffGift", 200102);
        // The first gift adds half of the box's bricks, rounded down as the division is of whole
        // numbers.
        Assert.Equal(bricks + bricks / 2, Bricks());
        Server.Skip(TimeSpan.FromHours(24));
        Assert.Equal(bricks, Bricks());

        var duels = ann.Read(player =>
            Enumerable.Range(0, 24).Select(duel => DuelPay.Settle(player, duel % 2 == 0 ? Outcome.Win : Outcome.Loss, false, false, 0)).ToList());
        // Even duels are wins, so duels 0 to 18 are the first ten, and each of them doubles its
        // coins. Later wins and all losses add nothing. The coin gift still works here after 24
        // hours, when the bricks' gift has ended, so it is the wins that use it up.
        Assert.Equal(duels.Select((pay, duel) => duel % 2 == 0 && duel < 20 ? pay.Coins : 0), duels.Select(pay => pay.BuffCoins));

        int Bricks() => ann.Read(player => ChestContents.Roll(player, box).CountOf(ItemId.BuildingMaterial));
    }

    /// <summary>
    /// Covers the inventory's counters only. Other state, such as the limits of the day, isn't
    /// compared.
    /// </summary>
    static string Holdings(TestPlayer player) => player.Read(state => string.Join(' ', state.Inventory.Counters));

    TestPlayer RichPlayer()
    {
        var ann = LogIn();
        foreach (var currency in (int[])[ItemId.Coin, ItemId.Gem, ItemId.Coupon]) ann.Grant(currency, Rich);
        return ann;
    }
}
