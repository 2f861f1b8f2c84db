/*
 * Checks when activities are open, which run of a repeated activity counts, and the lookups of
 * shop packs, activity prizes and waiting tips. The constructor loads the tables, creates an
 * account dated 2031-03-10 15:00 and unlocks the systems; At then sets the clock. An activity
 * opens only if its row, its time and the player's unlock data all allow it.
 */
namespace Keepfall.Game.Tests;

public class ActivityLookupTests : LookupTest
{
    const SystemType Dated = SystemType.活跃活动, Counted = SystemType.冲分活动, Days = SystemType.七日任务, Special = SystemType.抽奖活动;

    public ActivityLookupTests()
    {
        Tables(
            ("huodong_conf", """
                [{'id':1,'system_id':44,'isuseful':1,'activity_type':0,'time_limit':'2031-01-01','showtime':'2031-03-01','endtime':'2031-03-20'},
                {'id':2,'system_id':51,'isuseful':1,'activity_type':1,'chixu_tianshu':7},
                {'id':3,'system_id':56,'isuseful':1,'activity_type':2,'chixu_tianshu':7},
                {'id':4,'system_id':53,'isuseful':1,'activity_type':2,'chixu_tianshu':7},
                {'id':5,'system_id':52,'isuseful':0,'activity_type':1,'chixu_tianshu':7}]
                """),
            ("shop_conf",
                "[{'id':1,'shoptype':2,'count':10},{'id':2,'shoptype':3,'count':40},{'id':3,'shoptype':2,'count':50},{'id':4,'shoptype':2,'count':100}]"),
            ("task_activeprize", "[{'active_id':1,'need_active':50},{'active_id':2,'need_active':20},{'active_id':3,'type':1}]"));
        User(("createtime", Time("2031-03-10 15:00")));
        // 聚宝盆 is left out and has no row either, so it stays closed; 一元活动 is unlocked here but
        // never opens in these tests.
        foreach (var system in (SystemType[])[Dated, Counted, Days, Special, SystemType.一元活动]) Player.systemUnlockDatas[system] = new() { ["isUnlock"] = true };
        Player.currentUnlockSevenDayTaskDay = 7;
    }

    [Theory]
    [InlineData("2031-02-28 23:59:50", Counted, Days)]
    [InlineData("2031-03-01 00:00:01", Dated, Counted, Days)]
    [InlineData("2031-03-16 23:59:50", Dated, Counted, Days)]
    [InlineData("2031-03-17 00:00:01", Dated)]
    [InlineData("2031-03-20 00:00:01")]
    public void Activities_open_by_date_or_by_the_age_of_the_account(string time, params SystemType[] open)
    {
        At(time);
        // Seven days count from the start of the account's first day: created on March 10 at
        // 15:00, it has its last day on March 16 and closes at midnight, not at 15:00 on the 17th.
        // The dated activity opens at its showtime and is closed from its endtime on.
        Assert.Equal(open, new[] { Dated, Counted, Days, Special, SystemType.一元活动, SystemType.聚宝盆 }.Where(GamePara.JudgeActivityOpenByActivitySystemType));
    }

    [Theory]
    [InlineData("2025-01-10", "2025-01-06")]
    [InlineData("2025-01-12 23:59:59", "2025-01-06")]
    [InlineData("2025-01-13", "2025-02-03")]
    [InlineData("2041-05-20", "2041-06-03")]
    public void A_repeated_activity_is_the_one_that_runs_or_else_the_next(string now, string start)
    {
        // The end still belongs to the run: the last second of January 12 gives January 6, the
        // next day gives January 6 + 28 days = February 3. For 2041-05-20 the start is 214 periods
        // after the first, on June 3.
        var week = new ActivityData(Row(("showtime", Time("2025-01-06")), ("endtime", Time("2025-01-12 23:59:59")), ("every", 28))).At(Time(now));
        Assert.Equal((Time(start), Time(start).AddDays(7).AddSeconds(-1)), (week.showTime, week.endTime));
    }

    [Fact]
    public void An_activity_can_be_closed_for_everybody_or_for_one_player()
    {
        At("2031-03-12");
        // This status closes the activity whatever its dates say; the unlock data removed below
        // belongs to the player.
        Player.SetActivityStatus(Dated, false);
        Assert.False(GamePara.JudgeActivityOpenByActivitySystemType(Dated));
        Player.SetActivityStatus(Dated, true);
        Assert.True(GamePara.JudgeActivityOpenByActivitySystemType(Dated));
        Player.systemUnlockDatas.Remove(Dated);
        Assert.False(GamePara.JudgeActivityOpenByActivitySystemType(Dated));
        // The seven day tasks also end by the player's progress: day 7 is open, day 8 is closed.
        Player.currentUnlockSevenDayTaskDay = 8;
        Assert.False(GamePara.JudgeActivityOpenByActivitySystemType(Days));
        // The account is now older than the row's time_limit of 2031-01-01, which shuts it out
        // although it is unlocked again.
        User(("createtime", Time("2030-12-31")));
        Player.systemUnlockDatas[Dated] = new() { ["isUnlock"] = true };
        Assert.False(GamePara.JudgeActivityOpenByActivitySystemType(Dated));
    }

    [Fact]
    public void The_smallest_pack_that_is_enough_is_offered()
    {
        // Of the packs of type 2, a need of 30 passes over 10 and takes 50; the pack of 40 is of
        // another type. No pack reaches 500, so the largest is offered.
        Assert.Equal([1, 3, 4], Ids(new[] { 10, 30, 500 }.Select(need => GamePara.GetRecentlyShopData(2, need)!)));
        Assert.Null(GamePara.GetRecentlyShopData(9, 1));
        // A row without a type counts as type 0, and the rows come ordered by need_active, 20
        // before 50.
        Assert.Equal([2, 1], Ids(GamePara.GetActiveData(0), "active_id"));
    }

    [Fact]
    public void Waiting_shows_another_tip_each_time()
    {
        // Index 0 counts as shown last, so the first tip is b. A single tip has to repeat, and an
        // empty parameter gives an empty text.
        GamePara.lastIndex = 0;
        Parameters(("matchtips", "a|b"));
        Assert.Equal(["b", "a", "b"], Enumerable.Range(0, 3).Select(_ => GamePara.MatchTips()));
        Parameters(("matchtips", "a"));
        Assert.Equal(["a", "a"], Enumerable.Range(0, 2).Select(_ => GamePara.MatchTips()));
        Parameters(("matchtips", ""));
        Assert.Equal("", GamePara.MatchTips());
    }
}
