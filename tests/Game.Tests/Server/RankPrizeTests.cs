/*
 * Checks prizes that depend on points, days, seasons and rankings, above all that none is paid
 * twice. Players get their points directly through Standing, the clock is moved in whole days in
 * both directions, and a prize is claimed with the calls a client would make. A claim that must
 * fail goes through Refused, often right beside the same claim succeeding, so that a single
 * condition makes the difference.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class RankPrizeTests : ServerTest
{
    /// <summary>
    /// Steps of the road as GetAward numbers them: step 2 opens at 40 points and step 4 at 70. Step
    /// 1 holds nothing and is refused even when its points are reached.
    /// </summary>
    const int CoinsAt40 = 2, HeroAt70 = 4, EmptyStep = 1;

    TestPlayer PlayerWith(int points)
    {
        var player = LogIn();
        player.Edit(player => player.Get<Standing>().AddPoints(points));
        return player;
    }

    /// <summary>
    /// Negative days set the clock back.
    /// </summary>
    void SkipDays(int days) => Server.Skip(TimeSpan.FromDays(days));

    [Fact]
    public void The_road_pays_by_best_points_and_only_once()
    {
        var ann = PlayerWith(39);
        ann.Refused("GetAward", CoinsAt40, 0);
        ann.Edit(static player => player.Get<Standing>().AddPoints(1));
        // Points go 39, 40, 10. The step opened at 40 and must still pay after the fall to 10.
        ann.Edit(static player => player.Get<Standing>().AddPoints(-30));
        ann.Call("GetAward", CoinsAt40, 0);
        ann.Refused("GetAward", CoinsAt40, 0);
        ann.Refused("GetAward", EmptyStep, 0);
        Assert.Equal(1300, ann.Count(ItemId.Coin));
    }

    [Fact]
    public void The_hero_of_choice_must_be_a_missing_one()
    {
        var ann = PlayerWith(70);
        // Refuses a hero the player already has, then an item that is no hero. Neither attempt
        // uses up the step, since the third choice is paid.
        ann.Refused("GetAward", HeroAt70, 100005);
        ann.Refused("GetAward", HeroAt70, ItemId.Gem);
        ann.Call("GetAward", HeroAt70, 100009);
        Assert.Equal(1, ann.Count(100009));
    }

    [Theory]
    [InlineData(true, "GetDayDanweiPrize", 1)]
    [InlineData(true, "GetFirstPayGift")]
    [InlineData(true, "GetGiftCardPrize", 2)]
    [InlineData(true, "GetDaySharePrize")]
    [InlineData(false, "BuyShopItem", 45, 1, 1)]
    [InlineData(false, "GetTurntablePrize")]
    public void A_clock_set_forth_and_back_pays_no_day_twice(bool hasCondition, string call, params object[] arguments)
    {
        var ann = LogIn();
        // Shows that the prize really has a condition, before the edit below meets those of all
        // the cases at once.
        if (hasCondition) ann.Refused(call, arguments);
        ann.Edit(static player =>
        {
            player.Get<Standing>().AddPoints(100);
            player.Get<Purchases>().MoneySpent = 600;
            player.Get<Privileges>().Start(2);
            player.Inventory.Grant([(ItemId.HeroExperience, 99_999), (ItemId.HeroFragment, 999)]);
            while (player.Get<Heroes>().Grade < 9) player.Get<Heroes>().RaiseGrade();
        });
        ann.Call(call, arguments);
        ann.Refused(call, arguments);
        SkipDays(1);
        ann.Call(call, arguments);
        // The days run 0, 1, 0, 1, and only the first visit to each pays. Merely comparing the
        // last paid day for being different from today would pay again on the way back.
        SkipDays(-1);
        ann.Refused(call, arguments);
        SkipDays(1);
        ann.Refused(call, arguments);
    }

    [Fact]
    public void Missed_seasons_turn_once_and_a_clock_set_back_turns_none_again()
    {
        var ann = PlayerWith(1500);
        Assert.Null(ann.Call("SeasonIsUpload"));
        // Several seasons pass in 600 days, yet the points drop just once, from 1500 to 1200.
        SkipDays(600);
        // The client was ended before it could show the first answer.
        ann.Call("SeasonIsUpload");
        var turn = ann.Call<Hashtable>("SeasonIsUpload");
        Assert.Equal((1500, 1200), (turn.GetVal("before_weiwang", 0), turn.GetVal("after_weiwang", 0)));
        var chest = Assert.IsType<Hashtable>(turn["box"]);
        Assert.Equal(47, chest["boxid"]);
        // Until the client confirms with this call, the same turn is reported again; afterwards
        // the answer is null.
        ann.Call("SeasonIsShown");
        // The steps add up to offsets of 0, -59 and 0 days, so the clock goes back across time
        // already settled and returns.
        foreach (var days in (int[])[0, -59, 59])
        {
            SkipDays(days);
            Assert.Null(ann.Call("SeasonIsUpload"));
        }
        // The turn was asked for twice, but its coins and those of the chest were added once.
        Assert.Equal(4500 + chest.GetVal("coin", 0), ann.Count(ItemId.Coin));
    }

    [Fact]
    public void Rankings_mix_people_and_residents_by_points_and_leave_out_beginners()
    {
        var (low, second, first) = (PlayerWith(99), PlayerWith(1400), PlayerWith(1500));
        var everybody = Ranked(second, ranking: 1);
        // First stands before second, and second is not last, so the list goes on below the
        // people's points.
        Assert.True(everybody.IndexOf(first.Id) < everybody.IndexOf(second.Id) && everybody.IndexOf(second.Id) < everybody.Count - 1);
        Assert.Contains(everybody, static id => Resident.Find(id) is not null);
        Assert.DoesNotContain(low.Id, everybody);
        Assert.Equal(everybody.IndexOf(second.Id) + 1, Own(second, 1)["rank"]);
        // With 99 points low is missing from the list but still learns the score, with rank 0 for
        // having no place.
        Assert.Equal((0, 99), (Own(low, 1)["rank"], Own(low, 1)["score"]));
        // Ranking 19 holds only those in the asker's own tier. A resident's points change with the
        // day, so they are worked out for the day on which the tests run.
        Assert.All(Ranked(second, ranking: 19), id => Assert.Equal(Standing.TierOf(1400), Resident.Find(id) is { } resident
            ? Standing.TierOf(resident.PointsOn(new(2027, 1, 6))) : Standing.TierOf(id == first.Id ? 1500 : 1400)));

        static Hashtable Own(TestPlayer player, int ranking) => player.Call<Hashtable>("GetNewRankInfo", ranking, 0, 1, 2).GetVal<Hashtable>("user_rank")!;

        static List<int> Ranked(TestPlayer player, int ranking) =>
            player.Call<Hashtable>("GetNewRankInfo", ranking, 0, 200, 2).GetValList<Hashtable>("all_rank")!
                .ConvertAll(static entry => entry.GetVal("memberid", 0));
    }

    [Fact]
    public void Of_equal_scores_the_one_that_was_first_leads_and_who_sets_it_again_keeps_his_place()
    {
        // Late logs in before first, so an order by account would put late ahead; only the time of
        // the score can give the expected result.
        var (late, first, better) = (LogIn(), LogIn(), LogIn());
        Set(first, 101);
        Server.Skip(TimeSpan.FromMinutes(1));
        Set(late, 101);
        Set(better, 90);
        Server.Skip(TimeSpan.FromMinutes(1));
        // Setting 101 again must not renew its time, or first would fall behind late. Better's
        // rise from 90 to 102 does count and takes the lead.
        Set(first, 101);
        Set(better, 102);
        var answer = late.Call<Hashtable>("GetNewRankInfo", Scores.CastleChallenge, 1, 10, 2);
        var ids = answer.GetValList<Hashtable>("all_rank")!.ConvertAll(static entry => entry.GetVal("memberid", 0));
        Assert.Equal([better.Id, first.Id, late.Id], ids[..3]);
        Assert.NotNull(Resident.Find(ids[3]));
        Assert.Equal((3, 101), (answer.GetVal<Hashtable>("user_rank")!["rank"], answer.GetVal<Hashtable>("user_rank")!["score"]));

        static void Set(TestPlayer player, int score) => player.Edit(player => player.Realm.Scores.Set(Scores.CastleChallenge, player, score));
    }

    [Fact]
    public void The_season_prize_needs_its_wins_in_a_high_tier()
    {
        // One point apart on either side of the limit, with the same twenty wins, so the tier
        // alone decides who is paid.
        var (low, high) = (PlayerWith(999), PlayerWith(1000));
        foreach (var player in (TestPlayer[])[low, high])
            for (var i = 0; i < 20; i++) player.Edit(static player => player.Get<Seasons>().CountWin());
        low.Refused("GetSeasonDuanweiPrize");
        high.Call("GetSeasonDuanweiPrize");
        high.Refused("GetSeasonDuanweiPrize");
    }
}
