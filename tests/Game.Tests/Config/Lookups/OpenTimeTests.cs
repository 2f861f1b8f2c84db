/*
 * Checks the lookups that depend on the server clock: championship hours and days, the trial hero,
 * duels and guild wars. Each test writes a schedule into parameters or TrophyConfig, moves the
 * clock with At and asks again. Times are chosen close to the edges of each span, where a wrong
 * comparison shows.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class OpenTimeTests : LookupTest
{
    /// <summary>
    /// The last argument is a list of pairs, a time and 1 for open or 0 for closed. A span of 22:00
    /// to 02:00 is open at 23:00 but closed at 01:00, and 24:00 is accepted as the end of the day.
    /// </summary>
    [Theory]
    [InlineData("20:00", "24:00", "19:59 0 20:01 1 23:59 1 00:01 0")]
    [InlineData("00:00", "24:00", "00:01 1 23:59 1")]
    [InlineData("22:00", "02:00", "21:59 0 23:00 1 01:00 0")]
    [InlineData("10:00", "12:00", "11:59 1 12:01 0")]
    public void The_championship_is_held_at_its_hours(string start, string end, string expected)
    {
        Player.TrophyConfig = new Hashtable { ["day_start_time"] = start, ["day_end_time"] = end };
        foreach (var check in expected.Split(' ').Chunk(2))
        {
            At("2031-03-01 " + check[0]);
            Assert.Equal(check[1] == "1", GamePara.IsJbsStartTime());
        }
        Assert.Equal($"{start}-{end}", GamePara.GetJbsTimeSetion());
    }

    [Fact]
    public void The_championship_has_days_and_a_hero_to_try()
    {
        Player.TrophyConfig = new Hashtable { ["start_date"] = "2031-05-02", ["end_date"] = "2031-05-04", ["formatid"] = 8 };
        Parameters(("jbs_tryout_hero_info", "100003|2031-05-01,2031-05-07"));
        Assert.Equal("05.01-05.07", GamePara.HeroTryoutTimeStr());
        // The championship runs from 2 to 4 May inside a longer trial from 1 to 7 May, so the two
        // answers differ on most of these days. The last trial day counts whole: the hero is still
        // there at 23:59 on the 7th and gone at 00:01 on the 8th.
        foreach (var (time, isOpen, hero) in ((string, bool, int)[])
            [("04-30 23:59", false, 0), ("05-01 00:01", false, 100003), ("05-03", true, 100003), ("05-07 23:59", false, 100003), ("05-08 00:01", false, 0)])
        {
            At("2031-" + time);
            Assert.Equal((isOpen, hero), (GamePara.CheckJbsActiveOpen(), GamePara.GetTryoutHero()));
        }
        At("2031-05-03");
        // Another formatid takes the hero away even within the dates, so 8 has to be put back
        // before the checks that follow.
        Player.TrophyConfig["formatid"] = 1;
        Assert.Equal(0, GamePara.GetTryoutHero());
        Player.TrophyConfig["formatid"] = 8;
        Assert.True(GamePara.TodayIsWeekDay(DayOfWeek.Saturday));
        // GetTryoutHero needs just date and format, but IsTryoutHero also wants the widget to be
        // opened for JBSWidget.
        Assert.False(GamePara.IsTryoutHero(100003));
        ZWidgetBase.opensFor = nameof(JBSWidget);
        Assert.True(GamePara.IsTryoutHero(100003));
    }

    /// <summary>
    /// Between two duels the coming one is told, and after the last one, at 22:00, the first of the
    /// list.
    /// </summary>
    [Theory]
    [InlineData("12:30", true, "12:00-13:00")]
    [InlineData("13:30", false, "19:00-21:00")]
    [InlineData("19:01", true, "19:00-21:00")]
    [InlineData("22:00", false, "12:00-13:00")]
    public void The_present_or_next_duel_is_told(string time, bool isOpen, string duel)
    {
        Parameters(("leitai_open_time", "12:00-13:00|19:00-21:00"), ("gold_challenge_opentime", "12:00-13:00"));
        At("2031-03-01 " + time);
        Assert.Equal((isOpen, duel, time == "12:30"), (GamePara.JudgeDuelTime(), GamePara.GetLatelyDuelStartTime(), GamePara.JudgeCoinChallengeTime()));
    }

    /// <summary>
    /// The interval is the number of free days between wars, so 1 gives 1, 3 and 5 March, and 3
    /// gives 1, 5 and 9 March. A war under way answers with its end, 22:00, and one still to come
    /// with its start, 20:00. Before the first day the answer is that first day.
    /// </summary>
    [Theory]
    [InlineData(0, "2031-03-02 10:00", "2031-03-02 20:00")]
    [InlineData(1, "2031-03-03 10:00", "2031-03-03 20:00")]
    [InlineData(1, "2031-03-04 10:00", "2031-03-05 20:00")]
    [InlineData(1, "2031-03-03 21:00", "2031-03-03 22:00")]
    [InlineData(1, "2031-03-03 23:00", "2031-03-05 20:00")]
    [InlineData(1, "2031-02-20 10:00", "2031-03-01 20:00")]
    [InlineData(3, "2031-03-02 10:00", "2031-03-05 20:00")]
    [InlineData(3, "2031-03-08 10:00", "2031-03-09 20:00")]
    public void Guild_wars_keep_their_distance_from_the_first_day_on(int interval, string now, string next)
    {
        At(now);
        Parameters(("game_start_time", "2031-03-01"), ("guild_battle_interval", interval.ToString()), ("group_wartime", "20:00-22:00"));
        Assert.Equal(Time(next), GamePara.UnionWarLatelyFlushDateTime());
        // An answer of 22:00 is the end of a running war, so it has to agree with UnionWarIsStart.
        Assert.Equal(next.EndsWith("22:00"), GamePara.UnionWarIsStart());
    }

    [Fact]
    public void A_guild_war_of_today_is_found_by_who_has_played_since_the_last_one()
    {
        // The schedule is loaded on the first war day and queried two days later, so the answer
        // must follow the clock at the time of the question, not of loading.
        At("2031-03-01 21:00");
        Parameters(("game_start_time", "2031-03-01"), ("guild_battle_interval", "1"), ("group_wartime", "20:00-22:00"));
        At("2031-03-03 21:00");
        Assert.Equal(Time("2031-03-03 22:00"), GamePara.UnionWarLatelyFlushDateTime());
    }
}
