/*
 * Feeds rows as the server sends them into the player's activity data and checks the derived
 * times, states and red dots. Each test starts from a logged-in player, sets the clock or the
 * server's answers, and then reads the result through Player and Dot.
 */
using static Keepfall.Game.RedPointModuleType;
using static Keepfall.Game.Tests.ServerData;

namespace Keepfall.Game.Tests;

public class ActivityDataTests : PlayerTest
{
    public ActivityDataTests() => LogIn();

    /// <summary>
    /// The value "12,14;1000300,2" opens the gift from 12 to 14. At 11 the next change is the
    /// opening at 12, at 13 it is the end at 14, and at 15 it is 12 again, on the following day.
    /// </summary>
    [Theory]
    [InlineData(11, false, 12)]
    [InlineData(13, true, 14)]
    [InlineData(15, false, 12)]
    public void The_free_gift_keeps_its_hours(int hour, bool dot, int nextChange)
    {
        AtHour(hour);
        Player.SetFreeGift(Row(("value", "12,14;1000300,2"), ("is_buy", 1)));
        Assert.Equal((dot, nextChange), (Dot(好礼放送红点), Player.freeGiftFlushDateTime.Hour));
        Answer("GetFreeGoodsPrize", null);
        Await(Player.GetFreeGift());
        // Setting the client's own kept row again must not bring the dot back, so the taking has
        // to be recorded in that row.
        Player.SetFreeGift(Player.GetFreeGiftData()!);
        Assert.False(Dot(好礼放送红点));
    }

    [Fact]
    public void Free_stamina_is_taken_once_a_slot()
    {
        AtHour(13);
        Player.SetEveryDayGetStamina(Row(("is_buy", 1)));
        Assert.Equal(("11:00~15:00 17:00~23:00", true), (Column(Player.GetEveryDayStaminaData(), "timeQuantumStr"), Dot(体力好礼红点)));
        Answer("GetFreeTiliPrize", null);
        Await(Player.EveryDayGetStamina());
        // The second slot is still untaken, yet there is no dot because it opens only at 17:00.
        Assert.Equal(("False True", false), (Column(Player.GetEveryDayStaminaData(), "isCanGetEveryDayStamina"), Dot(体力好礼红点)));
        // Both slots are over by now, so the next one is the first slot of the following day.
        AtHour(23.1);
        Assert.Equal(new DateTime(2026, 3, 2, 11, 0, 0), Player.GetCurrentOrNextGetStaminaData()!["startTime"]);
    }

    [Fact]
    public void Signing_in_ends_the_dot_but_a_refusal_does_not()
    {
        // With a refusal the day counts as not signed, so the dot has to stay for another try.
        Answers["GetSignPrize"] = (1, "no");
        Await(Player.GetSevenDayPrize(null, null, 0));
        Assert.True(Dot(七日签到红点));
        Answer("GetSignPrize", null);
        Await(Player.GetSevenDayPrize(null, null, 0));
        Assert.Equal((false, 1), (Dot(七日签到红点), Player.GetSignData()!["sign_num"]));
    }

    [Fact]
    public void One_yuan_tasks_open_day_by_day()
    {
        GamePara.SetServerTime(GamePara.GetActivityDataByHuoDongId(18).showTime.AddHours(1));
        Player.GetUser()["yiyuan_status"] = 1;
        // The rows come in the order 3, 1, 2 and must be sorted by taskid, which puts task 3 at
        // index 2. On the first day it is still two days away, so its status of 1 gives no dot.
        Player.SetOneYuanTopUpData([.. from id in (int[])[3, 1, 2] select Row(("taskid", id), ("status", id == 3 ? 1 : 0), ("open_time", 0))]);
        var third = Player.GetOneYuanTopUpData()![2];
        Assert.Equal((3, 2, false), (third["taskid"], third["taskUnlockDayLater"], Dot(一元活动红点)));
    }

    /// <summary>
    /// The second prize needs 14 draws: 13 are too few, and 14 give a dot unless the list of taken
    /// prizes, split by "|" in whatever order, already names it.
    /// </summary>
    [Theory]
    [InlineData(13, "1", false)]
    [InlineData(14, "1", true)]
    [InlineData(14, "2|1", false)]
    public void The_lottery_has_a_dot_for_a_progress_prize_not_taken(int draws, string taken, bool dot)
    {
        Answer("GetKuiLeiShiActivityInfo", Row(("all_choose_num", draws), ("box_prize", taken)));
        Await(Player.FlushLotteryServerData());
        Assert.Equal(dot, Dot(抽奖活动进度奖励红点));
    }
}
