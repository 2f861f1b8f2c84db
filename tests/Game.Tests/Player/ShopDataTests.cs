/*
 * Checks the shop's data as Player keeps it: discounts, gift bags, the fund, the first top-up
 * gift, the draws and the merge log. The tests feed server answers through the Flush methods, or
 * put rows in directly with the setters that begin with an underscore. They then compare the order
 * and status of the rows and whether the red dot is lit. Where time matters, AtHour sets the clock
 * before the data is loaded and moves it on afterwards.
 */
using System.Collections;
using static Keepfall.Game.RedPointModuleType;
using static Keepfall.Game.Tests.ServerData;

namespace Keepfall.Game.Tests;

public class ShopDataTests : PlayerTest
{
    public ShopDataTests() => LogIn();

    [Fact]
    public void Discounts_go_by_price_then_item_and_a_bad_answer_keeps_them()
    {
        // Offer 3 costs nothing and comes first. The others cost 5 and go by item, so 2 with item
        // 3 precedes 4 and 1 with item 9. Those two tie, and the one from shelf 1 is expected
        // ahead of the one from shelf 0.
        var shelves = new Hashtable { [0] = Rows(Offer(1, 5, 9), Offer(2, 5, 3), Offer(3, 0, 99)), [1] = Rows(Offer(4, 5, 9)) };
        Answer("GetShopAllFormation", Row(("blackmarket", shelves)));
        Await(Player.FlushShopAllFormations());
        Assert.Equal(("3 2 4 1", true), (Column(Player.shopDaliyDiscounts), Dot(每日特惠商城红点)));
        // This answer has a 7 where shop rows belong and no discounts at all. The list loaded
        // before has to survive it.
        Answer("GetShopAllFormation", Row(("rmbshopper", 7)));
        Await(Player.FlushShopAllFormations());
        Assert.Equal("3 2 4 1", Column(Player.shopDaliyDiscounts));

        static Hashtable Offer(int id, int price, int item) => Row(("id", id), ("price", price), ("item", item), ("buy_count", 1));
    }

    [Fact]
    public void A_chained_bag_shows_when_the_one_before_it_is_sold_out()
    {
        // Bag 1 names bag 2 as the next, so 2 stays hidden while 1 can still be bought. The two
        // answers are merged and sorted by field_sort, which puts 3 before 1.
        Answer("GetShopGift", Rows(
            Row(("id", 1), ("next_id", 2), ("left_count", 1), ("price", 6), ("field_sort", 5), ("type", 2), ("limit_buy", 1)),
            Row(("id", 2), ("left_count", 1), ("price", 0), ("field_sort", 1))));
        Answer("GetUserLunXunLibao", Rows(Row(("id", 3), ("left_count", 2), ("price", 1), ("field_sort", 3), ("gift_endtime", 99))));
        Await(Player.FlushDiscountGiftBagDatas());
        Assert.Equal(("3 1", "1", false), (Column(Player.displayDiscountGiftBagDatas), Column(Player.upDanGiftBagDatas), Dot(优惠礼包商城红点)));
        // Books the purchase on the client without a new answer. Bag 1 had one left and
        // disappears, bag 2 takes its turn at the front, and being free it lights the dot.
        Player.FlushGiftLocalData(1, 0, 1);
        Assert.Equal(("2 3", "", true), (Column(Player.displayDiscountGiftBagDatas), Column(Player.upDanGiftBagDatas), Dot(优惠礼包商城红点)));
        Assert.Equal(99, Player.GetDiscountGiftBag()![^1]["uptime"]);
    }

    [Fact]
    public void Triggered_bags_end_by_themselves()
    {
        // The clock is set first because the end times are counted from it. Each id equals the
        // seconds left: the bag with 0 is over and drops out, and the others go by their end.
        // After 1.5 hours, or 5400 seconds, only 7200 is still running, and buying it leaves none.
        AtHour(0);
        var now = GamePara.GetServerTimeTick();
        Player._SetTriggerGiftBagData([.. new[] { 7200, 0, 3600 }.Select(left => Row(("id", left), ("chufa_endtime", now + left)))]);
        Assert.Equal("3600 7200", Column(Player.GetTriggerGiftBag()));
        AtHour(1.5);
        Assert.Equal(7200, Player.GetLatelyTimeTriggerGift()!["id"]);
        Player.FlushGiftLocalData(7200, 0, 1);
        Assert.Null(Player.GetLatelyTimeTriggerGift());
    }

    [Fact]
    public void Fund_steps_follow_the_grade_and_the_dot_waits_for_the_purchase()
    {
        // Grade 4 reaches the first two of five steps, but they light no dot before the fund's own
        // data has come. That data sets the first step to 2, and the second, still at 1, lights
        // it.
        Player.heroGrade = 4;
        Player._UpdateFundData();
        Assert.Equal(("1 1 0 0 0", false), (Column(Player.shopFundDatas, "status"), Dot(成长基金商城红点)));
        Player._SetShopFund(Row(("gift_info", Row(("dunawei_prizes", "2|")))));
        Assert.Equal(("2 1 0 0 0", true), (Column(Player.shopFundDatas, "status"), Dot(成长基金商城红点)));
    }

    [Fact]
    public void The_first_top_up_gift_comes_back_the_next_day()
    {
        // Hours 23 and 25 lie only two hours apart but on different days. The gift returns with
        // the date and not after a full day.
        AtHour(23);
        Player.GetUser()["first_pay"] = "1,0,0";
        Assert.True(Player.GetFirstTopUpRedPoint());
        Answer("GetFirstPayGift", null);
        Await(Player.GetFirstTopUpPrize());
        Assert.False(Dot(首充红点) || Player.GetFirstTopUpRedPoint());
        AtHour(25);
        Assert.True(Player.GetFirstTopUpRedPoint());
    }

    /// <summary>
    /// The big prize is certain at draw 50, with smaller ones each 5 and 10 draws. After 3 draws
    /// the 5 is 2 away. After 5 the next is at 10, where the larger period counts. After 45 the big
    /// prize takes draw 50, so the next small one is at 55, 10 away. With 3 left, 10 draws go 7
    /// into a new round: 50 - 7 = 43, and draw 10 is 3 away.
    /// </summary>
    [Theory]
    [InlineData(50, 3, 47, 2, 5)]
    [InlineData(50, 5, 45, 5, 10)]
    [InlineData(50, 45, 5, 10, 5)]
    [InlineData(3, 10, 43, 3, 10)]
    public void Draws_count_down_to_the_certain_prizes(int left, int draws, int toBig, int toSmall, int smallPeriod)
    {
        var pool = new ZUserData.CollectPrizeData([Row(("special", 50)), Row(("special", 10)), Row(("special", 5))]);
        pool.SetCurrentData(Row(("left_num", left)));
        pool.SubLeaveAwardCount(draws);
        Assert.Equal((toBig, toSmall, smallPeriod), (pool.leaveBigAwardCount, pool.leaveSmallAwardCount, pool.currentSmallPrizeData!["special"]));
    }

    [Fact]
    public void A_pool_that_the_server_leaves_out_starts_its_round_and_a_refused_draw_reports_null()
    {
        GamePara.InitCollectData();
        // Only pool 3 is in the answer. Pool 1 must still be usable afterwards, with no tickets
        // and its full round of 60 ahead.
        Answer("GetChooseInfo", Rows(Row(("choose_id", 3), ("left_num", 7), ("cards_num", 2))));
        Await(Player.FlushCollectData());
        Assert.Equal((2, 0), (Player.GetCurrentColletTicketCount(3), Player.GetCurrentColletTicketCount(1)));
        Assert.Equal(60, Player.collectPrizeDatas[1].leaveBigAwardCount);
        Answers["ChooseSkillPartPrize"] = (1, "no");
        // Starts as an empty list, so that the null at the end proves that the callback ran. The
        // draw of ten goes out as 1, followed by 0 for no discount and 1 for the ticket.
        List<Hashtable>? drawn = [];
        Await(Player.CollectSkillOrPart(3, 10, isDiscount: false, useTicket: true, prizes => drawn = prizes));
        Assert.Equal(("3 1 0 1", null), (Arguments["ChooseSkillPartPrize"], drawn));
    }

    [Fact]
    public void The_merge_log_keeps_the_latest_lines()
    {
        // Three merges meet a limit of two lines, so the line of the first is dropped and those
        // with counts 2 and 3 stay, oldest first.
        GamePara.synthesisRecordMaxCount = 2;
        Answer("CheckSkillPartHeCheng", Row(("coin", 77)));
        foreach (var count in (int[])[1, 2, 3]) Await(Player.SynthesisSkillOrPart(SynthesisItem.SynthesisType.技能, 2020010, 2080021, count));
        Assert.Equal("1 2020010,2080021 3", Arguments["CheckSkillPartHeCheng"]);
        Assert.Collection(Player.synthesisRecordStrs, line => Assert.Matches("x2</color>和.*x2</color>合成了.*x77", line),
            line => Assert.Contains("x3</color>和", line));
    }
}
