/*
 * Checks the mailbox: how goods in letters are paid, when letters are read, deleted or expire, and
 * which letters the server sends by itself. Tests put letters straight into the save with Send,
 * then act through the mail calls and compare coins and the list from Mail. Clear first removes
 * what is already in the box wherever the number or order of letters matters.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class LetterTests : ServerTest
{
    static readonly Letter letter = new("退还", "锦标赛", "没有打成，原样还给你。");

    [Fact]
    public void A_letter_is_paid_once_whatever_is_clicked_twice_or_sent_again()
    {
        var ann = LogIn();
        var first = Send(ann, (ItemId.Coin, 50));
        var second = Send(ann, (ItemId.Coin, 7), (11, 1));
        var coins = ann.Count(ItemId.Coin);
        var text = Send(ann);
        // The list holds one id twice, one unknown id and a letter without goods, and still only
        // one payment comes back.
        Assert.Single(ann.Call<IEnumerable>("RecvMailGoods", new List<int> { first, first, 999, text }));
        Assert.Single((IEnumerable)ann.Resend().Value!);
        // The letter without goods counts as finished, state 2, once it was in the list.
        Assert.Equal(2, Mail(ann).GetData(text, "id").GetVal("readtype", 0));
        Assert.Equal(coins + 50, ann.Count(ItemId.Coin));

        // A single id, as for a chest, gives one table with the chest's contents.
        Assert.True(ann.Call<Hashtable>("RecvMailGoods", second).GetVal("coin", 0) > 7);
        coins = ann.Count(ItemId.Coin);
        // Taking it again gives an empty table instead of a refusal, and the coins stay as they
        // were.
        Assert.Empty(ann.Call<Hashtable>("RecvMailGoods", second));
        Assert.Equal(coins, ann.Count(ItemId.Coin));
    }

    [Fact]
    public void A_hero_of_choice_waits_for_the_choice()
    {
        var ann = LogIn();
        var id = Send(ann, (ItemId.HeroChoice, 1));
        // Without a choice nothing is paid and the letter keeps its goods, so it can still be
        // taken below.
        Assert.Empty(ann.Call<IEnumerable>("RecvMailGoods", new List<int> { id }));
        ann.Refused("RecvMailGoods", new List<int> { id }, Heroes.First);
        // The choice is a position in the list of heroes without the first one, not a hero's id,
        // which is why the id is refused above.
        var place = Heroes.All.Except([Heroes.First]).ToList().IndexOf(100009);
        ann.Call("RecvMailGoods", new List<int> { id }, place);
        Assert.True(ann.Read(player => player.Get<Heroes>().Owns(100009)));
    }

    [Fact]
    public void A_heros_chest_holds_only_his_own_skills()
    {
        const int FirstHerosChest = 430;
        var ann = LogIn();
        // For this chest the extra argument is the hero's id, unlike the position used for a hero
        // of choice.
        var skills = ann.Call<Hashtable>("RecvMailGoods", Send(ann, (FirstHerosChest, 1)), Heroes.First).GetValList<Hashtable>("skills")!;
        Assert.All(skills, static skill => Assert.Equal(Heroes.First, Card.OfFragment(skill.GetVal("skillid", 0)).Hero));
        Assert.NotEmpty(skills);
    }

    [Fact]
    public void Goods_that_nobody_took_are_paid_when_the_letter_goes()
    {
        var ann = LogIn();
        Clear(ann);
        var coins = ann.Count(ItemId.Coin);
        Send(ann, (ItemId.Coin, 5));
        // With 200 newer letters the one with coins no longer fits, and its 5 coins are paid as it
        // is pushed out.
        for (var i = 0; i < 200; i++) Send(ann);
        Assert.Equal(coins + 5, ann.Count(ItemId.Coin));
        Send(ann, (ItemId.Coin, 7));
        Assert.Equal(200, Mail(ann).Count);
        Server.Skip(TimeSpan.FromDays(8));
        // After eight days only letters of category 1 may be left, and after 31 more none; the 7
        // coins must be paid by then.
        Assert.All(Mail(ann), left => Assert.Equal(1, left.GetVal("category", 0)));
        Server.Skip(TimeSpan.FromDays(31));
        Assert.Empty(Mail(ann));
        Assert.Equal(coins + 5 + 7, ann.Count(ItemId.Coin));
    }

    /// <summary>An update may renumber chests or drop a card.</summary>
    [Fact]
    public void Goods_that_the_game_no_longer_has_are_left_out()
    {
        const int GoneChest = 3, GoneCard = 89999, GoneKind = 150;
        var ann = LogIn("Ann");
        Clear(ann);
        var coins = ann.Count(ItemId.Coin);
        // The unknown chest and the unknown kind are skipped, while the coins between them are
        // still paid.
        var taken = Send(ann, (GoneChest, 1), (ItemId.Coin, 5), (GoneKind * 1000, 1));
        Send(ann, (GoneCard, 1), (ItemId.Coin, 7));
        Assert.Equal(2, Mail(ann).Count);
        ann.Call("RecvMailGoods", taken);
        Server.Skip(TimeSpan.FromDays(31));
        // The passing of time alone has paid nothing for the second letter; its 7 coins arrive
        // once Ann logs in and opens the mailbox.
        Assert.Equal(coins + 5, ann.Count(ItemId.Coin));
        LogIn("Ann").Call("GetAllMail", 1, 9);
        Assert.Equal(coins + 5 + 7, ann.Count(ItemId.Coin));
    }

    [Fact]
    public void Unread_letters_come_first_and_only_finished_ones_can_be_deleted()
    {
        var (ann, bob) = (LogIn(), LogIn());
        Clear(ann);
        int[] ids = [Send(ann), Send(ann, (ItemId.Coin, 1)), Send(ann), Send(ann, (ItemId.Coin, 1))];
        Assert.Equal("NewStatus", ann.Pushes[^1].Method);
        foreach (var id in ids[..2]) ann.Call("ReadMailContent", id);
        // Unread letters lead, the newest first, followed by the read ones. Reading finishes a
        // letter without goods (2), but one with goods only becomes read (1).
        Assert.Equal([(ids[3], 0), (ids[2], 0), (ids[1], 1), (ids[0], 2)], Mail(ann).Select(mail => (mail.GetVal("id", 0), mail.GetVal("readtype", 0))));
        // The arguments are the first and last position, counted from 1, so 2 and 2 give just the
        // second letter.
        Assert.Equal(ids[2], ann.Call<IEnumerable>("GetAllMail", 2, 2).Cast<Hashtable>().Single().GetVal("id", 0));
        // Bob names Ann's ids, which must not touch her letters.
        bob.Call("DeleteMails", ids.ToList());
        ann.Call("DeleteMails", ids.ToList());
        // Of the four only the finished letter goes; unread ones and those with goods to take
        // stay.
        Assert.Equal(ids[1..].Reverse(), Mail(ann).Select(mail => mail.GetVal("id", 0)));
        ann.Refused("ReadMailContent", ids[0]);
    }

    [Fact]
    public void The_mailbox_can_show_all_that_letters_bring()
    {
        var ann = LogIn();
        (int, int)[] goods =
            [(11, 2), (ItemId.HeroChoice, 1), (120000, 1), (4003, 1), (ItemId.Key, 3), (2020012, 5), (7000, 4), (ItemId.Stone, 9), (1000500, 6)];
        Send(ann, goods);
        var shown = ZUITool.GetMailAwards(HashtableTool.JsonToHashtable(Mail(ann)[0].GetVal("appendix", "")), isGetBefore: true);
        Assert.Equal(goods.Order(), shown.Select(prize => (prize.itemId, prize.count)).Order());
        Assert.Contains(shown, prize => prize.type == PrizeType.rangdomRole);
    }

    [Fact]
    public void The_server_greets_and_thanks_each_player_once()
    {
        Assert.Equal(["欢迎，新城主"], Titles(LogIn("ann")));
        // A second login must not bring the greeting again.
        Assert.Equal(["欢迎，新城主"], Titles(LogIn("ann")));
        for (var day = 1; day < 30; day++)
        {
            // Day 0 was the first login, so day 6 is the seventh day and day 13 the fourteenth.
            Server.Skip(TimeSpan.FromDays(1));
            var ann = LogIn("ann");
            // The first day is a Wednesday, so the fifth after it is the first Monday.
            if (day == 5) Assert.Equal("城主画报", Titles(ann)[0]);
            if (day == 6) Assert.Equal("住满七天", Titles(ann)[0]);
            if (day == 13) Assert.Contains("住满十四天", Titles(ann));
        }
        // Exactly one letter may bear this title, although Ann has logged in again since.
        Assert.Single(Titles(LogIn("ann")), "住满三十天");
        Assert.Single(Titles(LogIn("ann")), "住满七天");
    }

    [Fact]
    public void What_a_season_still_owed_comes_by_letter()
    {
        var ann = LogIn();
        ann.Edit(player =>
        {
            // Points and wins give the season something to owe; it must have ended by the time the
            // player is next looked at, 200 days later.
            player.Get<Standing>().AddPoints(2500);
            for (var win = 0; win < 20; win++) player.Get<Seasons>().CountWin();
        });
        Server.Skip(TimeSpan.FromDays(200));
        ann.Call("GetUserData");
        Assert.Contains("赛季奖励", Titles(ann));
    }

    static string[] Titles(TestPlayer player) => [.. Mail(player).Select(mail => mail.GetVal("main_title", ""))];

    /// <summary>
    /// Asks for positions 1 to 1000, far more than the 200 letters that a box holds.
    /// </summary>
    static List<Hashtable> Mail(TestPlayer player) => [.. player.Call<IEnumerable>("GetAllMail", 1, 1000).Cast<Hashtable>()];

    static void Clear(TestPlayer player) => player.Edit(it => it.Get<Letters>().All.Clear());

    /// <summary>
    /// Puts the letter into the save and returns its id. The id is read as the last one given out,
    /// so no other letter may be sent in between.
    /// </summary>
    static int Send(TestPlayer player, params (int, int)[] goods)
    {
        player.Edit(it => it.Get<Letters>().Send(letter, [.. goods]));
        return player.Read(it => it.Get<Letters>().LastId);
    }
}
