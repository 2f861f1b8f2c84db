/*
 * Checks the gifts and events that go by the calendar or by a player's progress: sign-ins, timed
 * gifts, cups, codes, the lottery, the cornucopia, the one yuan chests and invitations. The
 * constructor logs ann in, and the tests act through her, with others joining where players affect
 * each other. Skip moves the shared server clock, so each step depends on the hours skipped before
 * it. Write replaces the file of codes while the server runs.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>The gifts of the festival.</summary>
public sealed class FestivalTests : ServerTest
{
    /// <summary>
    /// Not readonly, because after a restart she has to log in again.
    /// </summary>
    TestPlayer ann;

    public FestivalTests() => ann = LogIn("ann");

    string CodeFile => Path.Combine(Folder, "codes.json");

    [Fact]
    public void Seven_sign_ins_fill_a_round_and_the_next_begins_the_day_after()
    {
        for (var day = 1; day <= 7; day++)
        {
            ann.Call("GetSignPrize", 1, 0);
            ann.Refused("GetSignPrize", 1, 0);
            // Five missed days don't break the round: the count stays at 3 and goes on from there.
            if (day == 3) Skip(24 * 5);
            Assert.Equal((1, day), SignedIn());
            Skip(24);
        }
        Assert.Equal((2, 0), SignedIn());
        // Turns the clock back to the day of the seventh sign-in. The new round must not open a
        // second gift on that day.
        Skip(-24);
        ann.Refused("GetSignPrize", 1, 0);
        Skip(24);

        for (var day = 1; day <= 6; day++)
        {
            ann.Call("GetSignPrize", 1, 0);
            Skip(24);
        }
        // There is no fourth card to choose. The refusal must not use up the day, as the sign-in
        // after the restart still has to succeed.
        ann.Refused("GetSignPrize", 1, 4);
        Restart();
        ann = LogIn("ann");
        // The seventh gift of this round is a card, of which the player chooses the second.
        Assert.Equal(2020055, ann.Call<Hashtable>("GetSignPrize", 1, 2).GetValList<Hashtable>("skills")!.Single().GetVal("skillid", 0));
        Skip(24);
        Assert.Equal((3, 0), SignedIn());

        (int, int) SignedIn() => ann.Call<Hashtable>("GetAllSignInfo") is var record ? (record.GetVal("sign_type", 0), record.GetVal("sign_num", 0)) : default;
    }

    [Theory]
    [InlineData("GetFreeTili", new[] { -2, 0, 4, 6, 11 }, "1:no 1:yes 0:no 1:yes 0:no")]
    [InlineData("GetFreeGoods", new[] { -3, 0, 4, 11, 22 }, "1:no 1:yes 0:no 0:no 1:yes")]
    public void Timed_gifts_can_be_taken_once_in_their_hours(string call, int[] hoursFromNoon, string expected)
    {
        var now = 0;
        // Skip takes a difference, so now remembers the hour reached; the first step goes back
        // before noon. The status is read before the attempt and shows 1 also when the gift is
        // still to come, as in "1:no" at ten o'clock.
        Assert.Equal(expected, string.Join(' ', hoursFromNoon.Select(hour =>
        {
            Skip(hour - now);
            now = hour;
            var waits = ann.Call<Hashtable>(call + "Status").GetVal("is_buy", 0);
            return $"{waits}:{(ann.Try(call + "Prize").Code == 0 ? "yes" : "no")}";
        })));
    }

    [Fact]
    public void Cups_go_by_the_best_points_and_only_to_new_accounts()
    {
        ann.Edit(player => player.Get<Standing>().AddPoints(260));
        // Leaves 60 points, but the cups go by the best, 260. That is enough for the first two, in
        // either order, and not for the third.
        ann.Edit(player => player.Get<Standing>().AddPoints(-200));
        ann.Call("GetUserChongBeiPrize", 2);
        ann.Call("GetUserChongBeiPrize", 1);
        ann.Refused("GetUserChongBeiPrize", 1);
        ann.Refused("GetUserChongBeiPrize", 3);
        ann.Refused("GetUserChongBeiPrize", -1);
        Assert.Equal("1|2", ann.Call<Hashtable>("GetUserChongBeiInfo")["chongbei_prize"]);
        ann.Edit(player => player.Get<Standing>().AddPoints(600));
        // From noon on the first day this leads to 23:00 on the fourteenth. One hour more is
        // midnight, when the time for new accounts is over.
        Skip(24 * 14 - 13);
        ann.Call("GetUserChongBeiPrize", 3);
        Skip(1);
        ann.Refused("GetUserChongBeiPrize", 4);
    }

    [Fact]
    public void A_code_pays_once_a_player_until_its_day_or_its_uses_are_over()
    {
        Write("""[{"code": "new year", "prize": "1000200,100", "until": "2027-01-07", "uses": 0}, {"code": "FIRST", "prize": "1000100,5", "uses": 1}]""");
        // Capitals and spaces don't matter, even inside the code. Asking what a code holds pays
        // nothing, so the 200 gems below are the first 100 and one prize.
        Assert.Equal("1000200,100", ann.Call("GetCodeInfo", " New YEAR "));
        ann.Call("ExChange", "newyear");
        ann.Refused("ExChange", "NEWYEAR");
        Assert.Equal(200, ann.Count(ItemId.Gem));

        var bob = LogIn("bob");
        bob.Call("ExChange", "first");
        // Bob has had the single use of this code.
        ann.Refused("ExChange", "first");
        // From noon on the sixth to the midnight that ends the seventh. The day named in "until"
        // still counts.
        Skip(36);
        bob.Refused("GetCodeInfo", "newyear");
    }

    [Fact]
    public void Ten_wrong_codes_close_the_page_for_an_hour()
    {
        Write("""[{"code": "A", "prize": "1000100,5"}]""");
        for (var guess = 0; guess < 10; guess++) ann.Refused("GetCodeInfo", "B" + guess);
        ann.Refused("ExChange", "A");
        // Wrong guesses are counted for each player, so bob isn't shut out by ann's.
        LogIn("bob").Call("ExChange", "A");
        Skip(1);
        ann.Call("ExChange", "A");
    }

    /// <summary>
    /// In turn: broken JSON, two items that can't be given, a negative amount, the same code twice
    /// once capitals and spaces are ignored, and a date that is none. The second value is what the
    /// report must name.
    /// </summary>
    [Theory]
    [InlineData("[{", "")]
    [InlineData("""[{"code": "B", "prize": "7,1"}]""", "7,1")]
    [InlineData("""[{"code": "B", "prize": "1003100,1"}]""", "1003100")]
    [InlineData("""[{"code": "B", "prize": "1000100,-5"}]""", "-5")]
    [InlineData("""[{"code": "B", "prize": "1000100,5"}, {"code": "b ", "prize": "1000100,5"}]""", "entry 2")]
    [InlineData("""[{"code": "B", "prize": "1000100,5", "until": "soon"}]""", "soon")]
    public void A_broken_file_of_codes_is_reported_and_changes_nothing(string file, string named)
    {
        Write("""[{"code": "A", "prize": "1000100,5"}]""");
        ann.Call("GetCodeInfo", "A");
        Write(file);
        ann.Refused("GetCodeInfo", "B");
        // The codes read before stay in force. The broken file is met by two calls but reported
        // once.
        ann.Call("GetCodeInfo", "A");
        Assert.Contains(named, Assert.Single(Told));
    }

    [Fact]
    public void Pages_without_anything_to_show_are_switched_off()
    {
        Assert.Equal([5, 7], Off());
        // A valid code opens page 5, and the day after its last one closes it again. Page 7 stays
        // off throughout.
        Write("""[{"code": "A", "prize": "1000100,5", "until": "2027-01-06"}]""");
        Assert.Equal([7], Off());
        Skip(24);
        Assert.Equal([5, 7], Off());

        // An entry with no channels switches nothing off, so it is left out.
        int[] Off() => [.. from entry in ann.Call<Hashtable>("Heart").GetValList<Hashtable>("all_close_tb")
            where entry.GetVal("channels", "") != "" select entry.GetVal("id", 0)];
    }

    [Theory]
    [InlineData(2027)]
    [InlineData(2036)]
    public void Each_four_weeks_bring_the_lottery_the_cornucopia_one_yuan_and_the_two_camps(int year)
    {
        // Rounds are counted in steps of 28 days from this Monday. The later year shows that the
        // pattern doesn't drift.
        var monday = new DateTime(2025, 1, 6);
        while (monday.Year < year) monday = monday.AddDays(28);
        // A letter a day, at noon; the camps' week is the last one.
        Assert.Equal("LLLLLLL....CCCYYYYYYYBBAAAAA",
            string.Concat(Enumerable.Range(0, 28).Select(day => OnAt(new(monday.AddDays(day).AddHours(12), default)))));

        // B stands for the two days on which one yuan and the camps overlap. A pair of events that
        // should not meet gives a dot and so fails the comparison.
        static char OnAt(DateTimeOffset time) =>
            (Festival.Runs(SystemType.抽奖活动, time), Festival.Runs(SystemType.聚宝盆, time), Festival.Runs(SystemType.一元活动, time),
            CampRound.At(time) is var round && (round.TakesSignUps(time) || round.IsFought(time))) switch
        {
            (true, false, false, false) => 'L',
            (false, true, false, false) => 'C',
            (false, false, true, false) => 'Y',
            (false, false, true, true) => 'B',
            (false, false, false, true) => 'A',
            _ => '.',
        };
    }

    [Fact]
    public void Forty_draws_at_most_lead_to_the_grand_prize_also_across_rounds()
    {
        const int Tickets = 1000951, GrandPrize = 110012;
        ann.Grant(Tickets, 200);
        // Thirty draws a round are too few to be sure of the grand prize. It is due within 40, so
        // the second round must bring it if the count carries over, while the chests and the
        // number of draws start afresh.
        for (var round = 0; round < 2; round++)
        {
            Assert.Equal("", Lottery()["box_prize"]);
            ann.Refused("GetKuiLeiShiBoxPrize", 1);
            // Choice 2 draws ten times, so two rounds use 60 of the 200 tickets and leave 140.
            for (var ten = 0; ten < 3; ten++) Assert.Equal(10, ann.Call<object?[]>("GetKuiLeiShiChoosePrize", 2).Length);
            ann.Call("GetKuiLeiShiBoxPrize", 1);
            ann.Refused("GetKuiLeiShiBoxPrize", 1);
            ann.Refused("GetKuiLeiShiBoxPrize", 4);
            Assert.Equal(30, Lottery().GetVal("all_choose_num", 0));
            Skip(24 * 7);
            ann.Refused("GetKuiLeiShiChoosePrize", 1);
            // With the week before, this makes 28 days: the same weekday in the next round, with
            // the lottery on again.
            Skip(24 * 21);
        }
        Assert.Equal(1, ann.Count(GrandPrize));
        Assert.Equal(140, ann.Count(Tickets));
        // The lottery is running and there are tickets, so it is the choice itself that is
        // refused.
        ann.Refused("GetKuiLeiShiChoosePrize", 3);
        ann.Refused("GetKuiLeiShiChoosePrize", -1);

        Hashtable Lottery() => ann.Call<Hashtable>("GetKuiLeiShiActivityInfo");
    }

    [Fact]
    public void The_cornucopia_gives_back_more_than_it_takes_and_forgets_nothing()
    {
        // The pot isn't open yet. Nine days later it is, but there is nothing to collect before it
        // has been used.
        ann.Refused("CheckJuBaoPenPrize");
        Skip(24 * 9);
        ann.Refused("GetJuBaoPenPrize");
        var gems = ann.Count(ItemId.Gem);
        Assert.InRange(Use(), 30, 150);
        // The first use is free. Its gems stay in the pot until they are collected, and until then
        // it can't be used again.
        Assert.Equal(gems, ann.Count(ItemId.Gem));
        ann.Refused("CheckJuBaoPenPrize");
        ann.Call("GetJuBaoPenPrize");
        ann.Refused("GetJuBaoPenPrize");
        ann.Edit(player => player.Inventory.Pay(ItemId.Gem, player.Inventory.Count(ItemId.Gem)));
        ann.Refused("CheckJuBaoPenPrize");

        ann.Grant(ItemId.Gem, 200);
        var second = Use();
        // This use takes the 200 gems at once and puts at least 204 in the pot. They are left
        // there on purpose for the letter below.
        Assert.InRange(second, 204, 400);
        Assert.Equal(0, ann.Count(ItemId.Gem));
        Assert.Equal([second], LogIn("bob").Call<object?[]>("GetJuBaoPenChouJianUserInfo").Take(1).Select(row => ((Hashtable)row!).GetVal("count", 0)));

        // What was left in the pot comes by letter, once.
        Skip(24 * 4);
        // Two visits, to show that the second doesn't send the letter again.
        for (var visit = 0; visit < 2; visit++) Assert.Equal(0, ann.Call<Hashtable>("GetJuBaoPenInfo").GetVal("choose_num", -1));
        Assert.Equal([$"{ItemId.Gem},{second}"],
            ann.Read(player => player.Get<Letters>().All.Where(letter => letter.Goods.Contains("1000200")).Select(letter => letter.Goods).ToArray()));

        int Use() => ann.Call<Hashtable>("CheckJuBaoPenPrize").GetVal("gem_count", 0);
    }

    [Fact]
    public void One_yuan_opens_a_chest_a_day_until_the_round_is_over()
    {
        const int Pack = 290004;
        Skip(24 * 12);
        ann.Edit(player => player.Get<Tasks>().Count(TaskEvent.Win, 2));
        // Two wins are enough for the chest, but it stays shut until the pack is bought. The wins
        // from before the purchase then count.
        ann.Refused("GetYiYuanRmbPrize", 1);
        Buy();
        ann.Call("GetYiYuanRmbPrize", 1);
        ann.Refused("GetYiYuanRmbPrize", 1);
        Skip(24);
        // Wins of the day before don't count.
        Assert.Equal([2, 0, 0, 0, 0, 0, 0], Statuses());
        ann.Edit(player => player.Get<Tasks>().Count(TaskEvent.Win, 2));
        Assert.Equal([2, 1, 0, 0, 0, 0, 0], Statuses());
        Assert.Throws<RefusedException>(Buy);
        // The round lasts nine days, and this leads from noon on its second day to the midnight
        // after its last. The 19 days further down lead to the start of the next round, when the
        // pack can be bought again.
        Skip(24 * 7 + 12);
        ann.Refused("GetYiYuanRmbPrize", 2);
        Assert.False(ann.Call<Hashtable>("GetUserData").GetVal("yiyuan_status", true));
        Skip(24 * 19);
        Buy();

        void Buy() => ann.Edit(player => player.Get<Orders>().Confirm(player.Get<Orders>().Place(Pack).Id));

        IEnumerable<int> Statuses() => ann.Call<object?[]>("GetYiYuanRmbInfo").Select(row => ((Hashtable)row!).GetVal("status", -1));
    }

    [Fact]
    public void A_friend_brings_points_to_the_one_who_was_here_before_him()
    {
        // The order of logging in matters: ann was there first, so she can't name bob as the one
        // who invited her.
        var (bob, eve) = (LogIn("bob"), LogIn("eve"));
        Assert.Matches("^[2-9A-Z]{6}$", Code(ann));
        ann.Refused("VerifyShareNumber", Code(ann));
        ann.Refused("AffirmBeInvited", bob.Id);
        foreach (var wrong in (string[])["", "7", "AAAAAA", "1OIl0-", "999999999"]) bob.Refused("VerifyShareNumber", wrong);
        bob.Refused("AffirmBeInvited", 9001);
        // Checking a number just shows whose it is, here typed in small letters after a space.
        // AffirmBeInvited makes the bond, which can be made once and brings ann her first point.
        Assert.Equal(ann.Id, bob.Call<Hashtable>("VerifyShareNumber", " " + Code(ann).ToLowerInvariant()).GetVal("id", 0));
        bob.Call("AffirmBeInvited", ann.Id);
        bob.Refused("AffirmBeInvited", ann.Id);
        Assert.Equal(1, Points());

        // Empties what was sent before, so that Single proves that bob's progress sends ann
        // exactly one push.
        ann.Pushes.Clear();
        bob.Edit(player => player.Get<Standing>().AddPoints(120));
        Assert.Equal(("ClearCache", "8"), ann.Pushes.ConvertAll(push => (push.Method, push.Values[0])).Single());
        bob.Edit(player => player.Get<Standing>().AddPoints(330));
        // One point for the bond and two more for the 450 points bob has made since.
        Assert.Equal(3, Points());
        ann.Call("GetShareInviteAward", 3);
        // Award 3 can't be taken twice, 6 is more than ann has, and 2 is refused although she has
        // passed it.
        ann.Refused("GetShareInviteAward", 3);
        ann.Refused("GetShareInviteAward", 6);
        ann.Refused("GetShareInviteAward", 2);

        // With 250 points eve can no longer be invited, though the number is the one that worked
        // for bob.
        eve.Edit(player => player.Get<Standing>().AddPoints(250));
        eve.Refused("VerifyShareNumber", Code(ann));

        int Points() => ann.Call<Hashtable>("RefreshShareInvite").GetVal("myInvitedSuccessNumber", 0);

        static string Code(TestPlayer player) => (string)player.Call<Hashtable>("GetShareNumber")["number"]!;
    }

    void Write(string codes)
    {
        // For a file that doesn't exist yet this gives a fixed early date and doesn't throw.
        // Setting the time one second further makes each write show as a change, even when two
        // follow so fast that the clock would stamp them alike.
        var old = File.GetLastWriteTimeUtc(CodeFile);
        File.WriteAllText(CodeFile, codes);
        File.SetLastWriteTimeUtc(CodeFile, old.AddSeconds(1));
    }

    /// <summary>
    /// Negative hours turn the clock back.
    /// </summary>
    void Skip(double hours) => Server.Skip(TimeSpan.FromHours(hours));
}
