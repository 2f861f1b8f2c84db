/*
 * Checks the lookups of items, shop goods, prices, colours and rewards, both their answers and the
 * mistakes they log. Most cases are rows of one theory, each pairing a call with its answer and
 * the start of the expected message. Chests among rewards have a fact of their own, because they
 * depend on the player's rank, which changes midway.
 */
namespace Keepfall.Game.Tests;

public class ItemLookupTests : LookupTest
{
    public ItemLookupTests()
    {
        // Parameters go in before the tables because Tables clears Errors at its end, so messages
        // from loading are not counted against a lookup.
        Parameters(("PVPboxGemRate", "10"));
        // Id 2 is in both shop tables with different currencies. The row of shop_conf decides, and
        // its currency_type 0 makes the money lookups refuse it even though shop_libao has a
        // fitting row.
        Tables(
            ("item_conf", "[{'id':5,'name':'','icon':''},{'id':20010,'name':'箭'},{'id':2020010,'name':'箭碎片'},{'id':1000200,'name':'宝石','icon':'gem'}]"),
            ("shop_conf",
                "[{'id':1,'currency_type':2,'ShopName':'点券','price':600},{'id':2,'currency_type':0,'ShopName':'碎片','price':50},{'id':3,'currency_type':2}]"),
            ("shop_libao", "[{'id':2,'currency_type':2,'name':'a','price':1},{'id':4,'currency_type':2,'name':'礼包','ShopName':'大礼包','price':300},{'id':5,'currency_type':1,'price':30}]"),
            ("box_config", "[{'id':31,'BoxNum':3,'jiewei':1},{'id':39,'BoxNum':3,'jiewei':9}]"),
            ("duanweitb", "[{'id':12,'weiwang':'100~200'}]"),
            ("skilltemp", "[{'id':'20010','quality':3}]"),
            ("challenge_reward", "[{'id':12,'slot1':'1000200,5'}]"));
        User(("weiwang", 0));
    }

    /// <summary>
    /// The calls are lambdas because this static property is read without an instance, while the
    /// constructor fills the tables before each case; a value computed here would miss them. With a
    /// rate of 10, an unlock of 10 is free and one of 11 costs 2, as a begun unit counts whole.
    /// Item 2020010 is 2000000 above skill 20010 and takes the colour of that skill's quality,
    /// whereas 1000200 has no skill row and stays white.
    /// </summary>
    public static TheoryData<Func<object?>, object?, string?> Answers => new()
    {
        { () => GamePara.GetToolName(5) + GamePara.GetToolIcon(5) + GamePara.GetToolIcon(99), "默认默认", null },
        { () => GamePara.GetToolName(1000200) + GamePara.GetToolIcon(1000200), "宝石gem", null },
        { () => GamePara.GetRMBName("1"), "点券", null },
        { () => GamePara.GetRMBName(4), "礼包", null },
        { () => GamePara.GetRMBPrice("1"), 600f, null },
        { () => GamePara.GetRMBPrice("x"), -1f, "不存在的RMB商品ID:x" },
        { () => GamePara.GetRMBName(99), null, "不存在的RMB商品ID:99" },
        { () => GamePara.GetRMBPrice(2), -1f, "错误的RMB商品数据:" },
        { () => GamePara.GetShopNameById(2, false), "碎片", null },
        { () => GamePara.GetShopNameById(2, true), "", "错误的RMB商品数据:" },
        { () => GamePara.GetShopNameById(4, true), "大礼包", null },
        { () => GamePara.GetSkinShopConfig(5)["price_type"], PriceType.钻石, null },
        { () => GamePara.CurrencyTypeToPriceType(1, 0), PriceType.免费, null },
        { () => GamePara.CurrencyTypeToPriceType(3, 50), PriceType.代币券, null },
        { () => GamePara.CurrencyTypeToPriceType(7, 50), PriceType.免费, null },
        { () => GamePara.GetUnlockCost(10), 0, null },
        { () => GamePara.GetUnlockCost(11), 2, null },
        { () => GamePara.GetZeroPrize("0,12"), "1000200,5", null },
        { () => GamePara.GetToolQualityName(0) + GamePara.GetToolQualityName(4) + GamePara.GetToolQualityName(5), "初始传说", null },
        { () => GamePara.GetToolNameColorByQuality(5, "skill"), ZMethodTool.RGBToColor(255, 160, 122), null },
        { () => GamePara.GetToolNameColorByQuality(5, "castle"), ZMethodTool.RGBToColor(254, 151, 110), null },
        { () => GamePara.GetQualityLvColor(0), ZMethodTool.RGBToColor(138, 187, 184), null },
        { () => GamePara.QualityBgColor(3), ZMethodTool.RGBToColor(130, 113, 214), null },
        { () => GamePara.GetCampName("left") + GamePara.GetCampName("Left") + GamePara.GetUnionPosName(7), "机械成员", null },
        { () => GamePara.GetBigMapPrizeName(new Prize(20010, 1)), "<color=#FFC26A>箭</color>", null },
        { () => GamePara.GetBigMapPrizeName(new Prize(2020010, 1)), "<color=#FFC26A>箭碎片</color>", null },
        { () => GamePara.GetBigMapPrizeName(new Prize(1000200, 1)), "<color=#FFFFFF>宝石</color>", null },
    };

    [Theory, MemberData(nameof(Answers))]
    public void Answers_are_right_and_mistakes_are_logged(Func<object?> ask, object? answer, string? error)
    {
        // The call has to run first, since the messages checked below are logged by it.
        // Assert.Single also fails when one mistake is reported twice.
        Assert.Equal(answer, ask());
        if (error is null) Assert.Empty(Errors);
        else Assert.StartsWith(error, Assert.Single(Errors));
    }

    [Fact]
    public void Chests_among_rewards_are_those_of_the_players_rank()
    {
        // The entry 0,1,3 stands for a chest with BoxNum 3. At 0 points no range of duanweitb fits
        // and the lowest rank's chest 31 is given; 150 lies in 100~200, rank 12, which leads to
        // chest 39 with jiewei 9.
        Assert.Equal([("1000100", 50), ("31", 1)], GamePara.GetAwardList("1000100,50||0,1,3").Select(prize => (prize.id, prize.count)));
        User(("weiwang", 150));
        Assert.Equal("39", Assert.Single(GamePara.GetAwardList("0,1,3")).id);
        // An empty reward text gives an empty list, not an error.
        Assert.Empty(GamePara.GetAwardList(""));
    }
}
