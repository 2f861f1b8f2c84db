/*
 * Checks how texts of the parameter table become typed static fields. Most forms are rows of one
 * theory that loads a single parameter and reads the field it sets; rules about order, duplicates
 * and faulty entries have facts of their own. The fields outlive a test, so collections that keep
 * earlier entries are emptied first, and some facts load twice on purpose to see what remains.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class ParameterTests : WorldTest
{
    /// <summary>
    /// Loads a table with this one parameter and then calls read, so the lambda sees the new value.
    /// </summary>
    static object? Load(string key, string value, Func<object?> read)
    {
        GamePara.LoadConfigsCallBack(ConfigFiles.Parameters((key, value)), true);
        return read();
    }

    /// <summary>
    /// Each row holds a key, its text, a reader and the expected value. Empty text gives an empty
    /// collection, but an empty part within a list counts as 0. A repeated key takes the later
    /// value, as in 1,2;1,5. Some values are derived: 1 - 0.25 = 0.75, 500 / 4 = 125, 3600 / 50 =
    /// 72 and 60 / 4 = 15, with 0 as the answer for a divisor of 0. 9.9 is cut to 9, 9:30 to hour
    /// 9. A city order that is too short is filled up with Main, and a unit without enough rates
    /// uses entry 0.
    /// </summary>
    public static TheoryData<string, string, Func<object?>, object?> Forms => new()
    {
        { "autolockrange", "2.5", () => GamePara.autolockRange, 2.5f },
        { "bigmap_castle_fight_type", "1", () => GamePara.bigmap_castle_fight_type, true },
        { "bigmap_castle_fight_type", "2", () => GamePara.bigmap_castle_fight_type, false },
        { "activity_first_select_id", "42", () => GamePara.defaultOpenActivitySystemType, SystemType.七日签到活动 },
        { "new_or_old_rank_info", "2031-04-05", () => GamePara.newUserCreateTime, new DateTime(2031, 4, 5) },
        { "choujiang_type", "", () => GamePara.collectTypes, Array.Empty<int>() },
        { "wannengka_item_id", "", () => GamePara.QUALITY_PURPOSECAR_ID, new Dictionary<int, int>() },
        { "choujiang_type", "1,,3", () => GamePara.collectTypes, new[] { 1, 0, 3 } },
        { "wannengka_item_id", "0,7|1,8", () => GamePara.QUALITY_PURPOSECAR_ID, new Dictionary<int, int> { [0] = 7, [1] = 8 } },
        { "skill_init_info", "0,1;1,2;1,5", () => GamePara.qualityToInitLv, new Dictionary<int, int> { [0] = 1, [1] = 5 } },
        { "mianshang_max", "0.25", () => GamePara.AnyLimit, 0.75f },
        { "level_gold", "0,500", () => GamePara.missionFullGradeWarMedalMax, 0 },
        { "level_gold", "4,500", () => GamePara.missionFullGradeWarMedalMax, 125 },
        { "pve_guaji_time", "50", () => GamePara.onHookOnceHoursUpRewardCount, 72 },
        { "pve_guaji_time", "0", () => GamePara.onHookOnceHoursUpRewardCount, 0 },
        { "kapaixuanze", "0.5,0.1,9.9", () => GamePara.synthesisSelectLongPressChangeCount, 9 },
        { "bigmap_city_order", "3,1,2", () => GamePara.bigMapCastleOrder,
            new[] { MainSystemType.Parts, MainSystemType.Skill, MainSystemType.Coin, MainSystemType.Main, MainSystemType.Main } },
        { "gold_challenge_opentime", "10:00-23:59", () => GamePara._coinChallengeOpenArea, new List<TimeSpan> { new(10, 0, 0), new(23, 59, 0) } },
        { "group_wartime", "9:30-22:00", () => (GamePara._unionWarStartDayOfHour, GamePara._unionWarEndDayOfHour), (9, 22) },
        { "hp_down_speed", "60,4", () => HpSliderSystem.hpDownSpeed, 15f },
        { "change_name_cost", "5|0,100", () => (GamePara.RENAME_COST_ITEM_ID, GamePara.RENAME_COST_ITEM_COUNT[1]), (5, 100) },
        { "shengji", "0,1,1.1,1.2|3,1,1.5|2,1", () => (GamePara.GetUnitLvUpParams(3)![2], GamePara.GetUnitLvUpParams(2)![3]), (1.5f, 1.2f) },
    };

    [Theory, MemberData(nameof(Forms))]
    public void A_parameter_is_read_in_its_form(string key, string value, Func<object?> read, object? expected)
    {
        Assert.Equal(expected, Load(key, value, read));
        // A form listed above must also be read without a logged error, empty texts included.
        Assert.Empty(Errors);
    }

    [Fact]
    public void Of_two_rows_with_the_same_key_the_later_counts() => Assert.Equal("b", Load("new", "a", () =>
    {
        // This load holds both rows in one table, and the later one has to win.
        GamePara.LoadConfigsCallBack(ConfigFiles.Parameters(("new", "a"), ("new", "b")), true);
        return GamePara.gameConfig["new"];
    }));

    [Fact]
    public void Boss_times_are_sorted_by_their_start()
    {
        Load("pve_boss_opentime", "20:00-21:00,12:00-13:30", () => null);
        // The spans are given in reverse, so the result shows the sorting; 13:30 is 13.5 hours.
        Assert.Equal([(12, 13.5), (20, 21)], GamePara.pve_boss_openTimes.Select(span => (span.Start.TimeOfDay.TotalHours, span.End.TimeOfDay.TotalHours)));
    }

    [Fact]
    public void The_highest_season_honour_comes_first()
    {
        Load("pipei_yinji", "a,b,c", () => null);
        // The list is turned round, but each entry keeps its number from the text: c stays 3. A
        // search from the front therefore meets the highest threshold first.
        Assert.Equal([("c", 3), ("b", 2), ("a", 1)],
            GamePara.MATCH_SEASON_HONOR.Select(row => ((string)row["honor_king_count"]!, (int)row["match_season_honor_index"]!)));
    }

    [Fact]
    public void The_last_day_of_a_trial_hero_counts_whole()
    {
        Load("jbs_tryout_hero_info", "100003|2031-05-01,2031-05-07", () => null);
        // The end is stored as midnight after the last day, 8 May for a text of 7 May, so that a
        // plain comparison covers the whole day.
        Assert.Equal((100003, new DateTime(2031, 5, 1), new DateTime(2031, 5, 8)),
            (GamePara.JBS_TRYOUT_HERO, GamePara.JBS_HERO_TRYOUT_START_TIME, GamePara.JBS_HERO_TRYOUT_END_TIME));
    }

    [Fact]
    public void Entries_of_another_form_are_skipped_where_that_is_allowed()
    {
        (GamePara.endHarmRateDic, GamePara.leitai_ChangeZoneBtnTime) = ([], []);
        GamePara.LoadConfigsCallBack(
            ConfigFiles.Parameters(("endharmrate", "x->y,0.5|z|p->q"), ("leitai_ChangeZoneBtnTime", "1,30;2.7,45;3"), ("big_map_pve_zhanli", "5|6")), true);
        // The entry is filed under the name after the arrow, with the name before it and the rate
        // as value. Entries without an arrow or a rate are skipped in silence.
        Assert.Equal(("x", 0.5f), GamePara.endHarmRateDic["y"]);
        Assert.DoesNotContain("q", GamePara.endHarmRateDic);
        // The zone 2.7 is cut to 2, and 3 has no time and is left out.
        Assert.Equal((30, 45), (GamePara.leitai_ChangeZoneBtnTime[1], GamePara.leitai_ChangeZoneBtnTime[2]));
        Assert.DoesNotContain(3, GamePara.leitai_ChangeZoneBtnTime);
        Assert.Equal((5, 6), (GamePara.rolePowerNumber, GamePara.skillPowerNumber));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Buildings_keep_their_first_rank_and_stand_in_its_order()
    {
        // Emptied because an existing entry is never overwritten by a load, so one left by another
        // test would stay.
        MWTargetSystemContrller.TARGET_SYSTEM_UNLOCK_NEED_RANKNUMBER = [];
        Load("object_build_weiwang_limit", "1,300|2,100", () => null);
        // Building 2 keeps its 100 against the later 900, while 3 is new and is added. The whole
        // is then ordered by points, which puts 200 between 100 and 300.
        Load("object_build_weiwang_limit", "2,900|3,200", () => null);
        Assert.Equal([(MainSystemType.Coin, 100), (MainSystemType.Parts, 200), (MainSystemType.Skill, 300)],
            MWTargetSystemContrller.TARGET_SYSTEM_UNLOCK_NEED_RANKNUMBER.Select(rank => (rank.Key, rank.Value)));
    }

    [Fact]
    public void A_parameter_of_the_wrong_form_is_named_and_the_others_are_read()
    {
        // A valid text is loaded first, to see that the faulty one leaves its value in place.
        Load("share_jiangli", "7,8", () => null);
        Assert.Equal(3600, Load("share_jiangli", "9", () =>
        {
            // The faulty parameter stands before the good one, so reading must go on after the
            // failure for 3600 to arrive.
            GamePara.LoadConfigsCallBack(ConfigFiles.Parameters(("share_jiangli", "9"), ("build_hold_on_time", "3600")), true);
            return GamePara.build_hold_on_time;
        }));
        Assert.Equal(7, GamePara.SHARE_REWARD_ITEM);
        // The faulty text is loaded twice, by Load and by the lambda, so the message is sought
        // among the errors instead of being expected once.
        Assert.Contains(Errors, error => error.Contains("share_jiangli = 9"));
    }

    /// <summary>
    /// A missing table stops the load with an exception, unlike a faulty parameter, which is merely
    /// logged.
    /// </summary>
    [Fact]
    public void A_file_without_the_table_is_refused() => Assert.Throws<InvalidDataException>(() => GamePara.LoadConfigsCallBack([], true));
}
