/*
 * Checks how the prize tables that servers send become lists of Prize, for plain rewards, chests
 * and mail, and how equal prizes are merged. Text writes a list as one line of kind, id and count
 * in list order, so a single comparison covers both content and order. Reading a table also has a
 * side effect, the red dots for new titles and frames, which one test follows.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public sealed class PrizeTableTests : UiManagerTest
{
    /// <summary>
    /// Static initializers run in the order of the text, so chest must come before nested, and both
    /// before Tables, which reads nested. nested is a chest that holds another chest.
    /// </summary>
    static readonly Hashtable chest = Row(("boxid", 12), ("gem", 3)), nested = Row(("boxs", Rows(chest)), ("coin", 1));

    /// <summary>Each kind in its own form, with the prizes in the order in which players see them.</summary>
    public static TheoryData<Hashtable?, string> Tables { get; } = new()
    {
        { null, "" },
        { Row(("tili", 5), ("gem", 100), ("coin", 0), ("exp_goods", -2)), "gem 1000200x100, tili 1000500x5" },
        { Row(("headbox", "4002,1"), ("roleids", "100003,1|100004,0")), "role 100003x1, role 100004x0, headbox 4002x1" },
        { Row(("castlecom", Rows(Row(("comid", 7000), ("fragments", 0)))), ("skills", Rows(Row(("skillid", 10201), ("fragments", 2))))),
            "skill 10201x2, plugin 7000x0" },
        { Row(("total_skill_cards", Rows(Row(("id", 3000130), ("exchange_num", 3)), Row(("id", 2010201), ("count", 4))))),
            "randomPartCard 1000130x3 of 3000130, skill 2010201x4" },
        { Row(("egg", Row(("prize", Row(("coin", 7))))), ("random_card", Row(("gem", 1))), ("choose_card", "120001,2")),
            "coin 1000100x7, choose_card 120001x2, gem 1000200x1" },
        { Row(("random_item_goods", Rows(nested)), ("coin", 9)), "gem 1000200x3, coin 1000100x1, coin 1000100x9" },
    };

    /// <summary>
    /// A Hashtable keeps no order, so the order of the prizes comes from the conversion. A coin
    /// count of 0 and a negative exp_goods drop out, while role 100004 and plugin 7000 stay with 0.
    /// In text form, bars part the entries and a comma parts id from count. An entry with
    /// exchange_num becomes a randomPartCard that remembers its former id in fromId.
    /// </summary>
    [Theory]
    [MemberData(nameof(Tables))]
    public void Servers_write_each_kind_of_prize_in_its_own_form(Hashtable? table, string prizes) =>
        Assert.Equal(prizes, Text(Ui.HashtableToPrizes(table)));

    [Fact]
    public void Chests_can_stay_closed_but_not_those_in_something_else()
    {
        var table = Row(("boxs", Rows(chest, Row(("boxid", 13), ("coin", 5)))), ("random_item_goods", Rows(nested)));
        Assert.Equal("gem 1000200x3, coin 1000100x5, gem 1000200x3, coin 1000100x1", Text(Ui.HashtableToPrizes(table)));
        // Chests directly under boxs stay closed here and count as one prize each, with their
        // tables and ids handed out in the same order. The chests inside random_item_goods are
        // opened all the same.
        Assert.Equal("box 12x1, box 13x1, gem 1000200x3, coin 1000100x1", Text(Ui.GetAllPrize(table, out var boxes, out var ids)));
        Assert.Equal([12, 13], ids);
        // Chest 13 holds coins and no gems, hence the default 0.
        Assert.Equal([3, 0], boxes.Select(box => box.GetVal("gem", 0)));
    }

    /// <summary>
    /// The first text lacks a count, the second has one that is no number.
    /// </summary>
    [Theory]
    [InlineData("roleskin", "110001")]
    [InlineData("tickets", "5,x")]
    public void What_is_no_item_with_a_count_is_refused(string key, string text) =>
        Assert.Throws<FormatException>(() => Ui.HashtableToPrizes(Row((key, text))));

    [Fact]
    public void Only_new_titles_and_frames_get_a_red_dot()
    {
        var player = new SceneObject("player").Add<ZUserData>();
        // The player owns title 5001 already, so winning it again sets no red dot.
        player.titleDic[5001] = [];
        Ui.HashtableToPrizes(Row(("title", "5001,1")));
        Assert.False(JRedPointTools.GetRedPointModule(RedPointModuleType.个人详情称号红点));
        // The two letters merely make the loop run twice: a repeated award must not list 5002 a
        // second time.
        foreach (var _ in "ab") Ui.HashtableToPrizes(Row(("title", "5001,1|5002,1"), ("headbox", "4002,1")));
        Assert.Equal([5002], JRedPointTools.GetList<int>("新获得的称号id"));
        Assert.True(JRedPointTools.GetRedPointModule(RedPointModuleType.个人详情称号红点));
        Assert.True(JRedPointTools.GetRedPointModule(RedPointModuleType.个人详情头像框红点));
    }

    /// <summary>
    /// Role and title come out with count 1 although 2 and 9 follow their ids, while the chest
    /// keeps its 2. Where both partcolor and partcard are present, isGetBefore chooses: true gives
    /// the partcolor prize, false the partcard one.
    /// </summary>
    [Theory]
    [InlineData("role_skin_fragments 4|role_fragments 2", true, "hero_debris 1000700x2, hero_skin_debris 1000900x4")]
    [InlineData("roleids 100003,2|title 5001,9|boxs 12,2", true, "role 100003x1, box 12x2, title 5001x1")]
    [InlineData("partcolor 1002101,2|gem 3", true, "gem 1000200x3, skill_sp 1002101x2")]
    [InlineData("partcolor 1002101,2|gem 3", false, "gem 1000200x3, castle 7001x5")]
    public void Mail_is_written_in_ways_of_its_own(string entries, bool isGetBefore, string prizes)
    {
        var mail = Row(("partcard", Rows(Row(("comid", 7001), ("fragments", 5)))));
        // The values stay strings, so amounts like the 3 of gem reach the conversion as text.
        foreach (var entry in entries.Split('|')) mail[entry.Split(' ')[0]] = entry.Split(' ')[1];
        Assert.Equal(prizes, Text(ZUITool.GetMailAwards(mail, isGetBefore)));
    }

    [Fact]
    public void Equal_items_are_put_together_where_the_first_one_stood()
    {
        // The coins add up to 5 + 3 = 8. The gems cancel out at 2 - 2 = 0 and are dropped, as is
        // the item that has 0 from the start.
        List<Prize> prizes = [new(1000100, 5), new(1000200, 2), new(1000100, 3), new(1000200, -2), new(1000300, 0)];
        Assert.Equal("coin 1000100x8", Text(Prize.TidyPrizeList(prizes)));
    }

    static string Text(List<Prize> prizes) =>
        string.Join(", ", prizes.Select(prize => $"{prize.type} {prize.id}x{prize.count}" + (prize.fromId is { } from ? " of " + from : "")));
}
