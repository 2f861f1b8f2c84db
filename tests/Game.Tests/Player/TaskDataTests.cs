/*
 * Checks how the client tracks achievements, daily tasks, the main task, the pass and the seven
 * day tasks, from progress to claimed prize to red dot. The tests put rows into Player directly or
 * let the local server push them, claim through Player's requests, and compare the stored status
 * with the dots. In these rows a finished task waits with status 1 and a claimed one has 2. Some
 * tests replace values in GamePara, whose tables the client reads as configuration.
 */
using System.Collections;
using static Keepfall.Game.RedPointModuleType;
using static Keepfall.Game.Tests.ServerData;

namespace Keepfall.Game.Tests;

public class TaskDataTests : PlayerTest
{
    public TaskDataTests() => LogIn();

    [Fact]
    public void A_claimed_achievement_hands_its_progress_down_its_chain()
    {
        // Some of the wins come after the first goal.
        foreach (var wins in (int[])[20, 40]) Account.Edit(player => player.Get<LocalServer.Tasks>().Count(LocalServer.TaskEvent.Win, wins));
        // The last push is the one sent after both batches of wins, so its progress covers 20 + 40
        // = 60.
        var told = (object[])Account.Pushes.FindLast(push => push.Method == "NeedFlushAchieve").Values[0]!;
        // Three cases in one list: a task with a successor, a finished task 4 and an id 999, which
        // must not turn up in the result.
        Player._SetAchievementDatas([(Hashtable)told[0], Row(("taskid", 4), ("status", 1)), Row(("taskid", 999))]);
        Answer("GetAchievePrize", null);
        foreach (var id in (int[])[1, 4]) Await(Player.GetAchievementReward(id, null));
        // Claiming 1 puts 2 in its place, already finished by the progress handed on. Task 4 stays
        // in the list as claimed.
        Assert.Equal([(2, 1), (4, 2)], Player.GetAchievementDatas()!.Select(task => (task.Key, task.Value.GetVal("status", 0))).Order());
        Await(Player.GetAchievementReward(2, null));
        // After 2 is claimed, 3 takes over all 60 wins but isn't finished yet, so no dot is left.
        Assert.Equal((60, false), (Player.GetAchievementDatas()![3]["progress"], Dot(成就红点)));
        // The follow-up task must be built apart from its configuration row; a status written
        // there would remain in the shared table.
        Assert.False(GamePara.newachievement_conf[2].ContainsKey("status"));
    }

    [Fact]
    public void Daily_tasks_are_claimed_together_and_their_points_reach_the_rewards()
    {
        Player._SetDailyTaskData(Row(("task_data", Rows(Task(1, 1), Task(2, 0), Task(3, 1)))));
        Answer("GetMissionAward", Rows());
        // The points cause a reload, which would replace the tasks.
        Answers["GetAllMissions"] = null;
        var claimed = false;
        Player.GetDailyTaskAward(null, () => claimed = true);
        RunUntil(() => claimed);
        // Both finished tasks go out in one request, while the unfinished task 2 is neither sent
        // nor changed.
        Assert.Equal(("[1,3]", "2 0 2", false), (Arguments["GetMissionAward"], Column(Player.GetDailyTaskData()!.Values, "status"), Dot(日常任务任务奖励)));
        // The server's answer is empty, so this single prize of 30 is put together by the client.
        Assert.Equal(30, Assert.Single(Ui.newAddPrize2).count);
        // Reaching 30 points makes one activity reward ready, which has a count and a dot of its
        // own.
        Player.SetUserField(UserDataFieldType.日常任务活跃度, 30);
        Assert.Equal((1, true), (Player.GetDailyActiveRedPointCount(), Dot(日常任务活跃奖励)));

        static Hashtable Task(int id, int status) => Row(("taskid", id), ("is_complete", status));
    }

    [Fact]
    public void A_grade_brings_the_tasks_of_the_systems_that_it_opens()
    {
        // The count is taken before the upgrades, since the new tasks reach the client some time
        // after the grade has risen.
        var before = Player.GetDailyTaskData()!.Count;
        Account.Edit(player => player.Inventory.Grant([(ItemId.HeroExperience, 1000), (ItemId.HeroFragment, 100)]));
        while (Player.heroGrade < 3) Await(Player.UpdateRoleLevel(Player.GetPlayedHero()));
        RunUntil(() => Player.GetDailyTaskData()!.Count > before);
    }

    [Fact]
    public void The_main_tasks_prize_shows_even_if_the_next_task_fails_to_load()
    {
        Answer("GetTaskPrize", Row(("coin", 200)));
        Answers["GetTask"] = (1, "no");
        // Both callbacks write to one string, so the test can tell which came first.
        var heard = "";
        Player.GetMainTaskReward(null, () => heard += "claimed", () => heard += "failed");
        RunUntil(() => heard != "");
        Assert.Equal(("claimed", 200), (heard, Assert.Single(Ui.newAddPrize2).count));
    }

    /// <summary>
    /// With both free awards taken, type 1 has nothing left. With only "1" taken, the free award of
    /// level 2 waits. Type 2 also opens the advanced award of level 2, so something waits although
    /// the free ones are gone.
    /// </summary>
    [Theory]
    [InlineData(1, "1|2", 0, false)]
    [InlineData(1, "1", 0, true)]
    [InlineData(2, "1|2", 1, true)]
    public void The_pass_offers_advanced_awards_only_when_bought(int type, string takenFree, int advanced, bool waiting)
    {
        Player.SetWarMakeData(Row(("lv", 2), ("wartype", type)));
        Player._SetWarMakeAwardsStatus(Row(("prize1", takenFree), ("prize2", "1")));
        var season = GamePara.GetCurrentWarMakeSeasonNum();
        // Three levels against a pass at level 2: level 1 is taken, level 2 depends on the type,
        // and level 3 is not reached and gives 0.
        GamePara.warMakeAwardConfigs = Enumerable.Range(1, 3).ToDictionary(level => level, level => Row(("level", level), ("season", season)));
        Assert.Equal((2, advanced, 0), (Player.GetAwardMakeStatus(1, 1), Player.GetAwardMakeStatus(2, 2), Player.GetAwardMakeStatus(3, 1)));
        Assert.Equal(waiting, Player._GetIsCanMissionReward());
    }

    [Fact]
    public void A_swapped_mission_goes_to_the_end_and_a_new_day_reloads_all()
    {
        AtHour(23);
        Player.SetMissionTaskData(Row(("week_task_datas", Rows(Row(("taskid", 101), ("task_type", 2)), Row(("taskid", 102), ("task_type", 2))))));
        Answer("FlushWarmakeWeekTask", Row(("taskid", 103), ("task_type", 2), ("is_complete", 1)));
        // Run on the first day too, so that the later call has a day to compare with.
        Player.CheckUpDateMissionTask();
        Await(Player.ReplaceMissionWeeklyTask(101));
        // The new task 103 is read back ahead of 102, and as it is complete it lights the dot.
        Assert.Equal(("103 102", true), (Column(Player.GetMissionWeeklyTaskDatas()), Dot(战令每周任务红点)));
        // Hour 25 is one o'clock on the next day. The reload replaces the rows set above, and the
        // finished task's dot goes with them.
        AtHour(25);
        Player.CheckUpDateMissionTask();
        RunUntil(() => !Dot(战令每周任务红点));
    }

    /// <summary>
    /// Day 3 equals the progress and counts as unlocked; day 4 is one beyond it.
    /// </summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void A_seven_day_task_has_a_dot_once_its_day_is_unlocked(int day, bool dot)
    {
        Player.SetSevenDayTaskDayProgress(1, 3);
        Player.SetSevenDayTaskDatas([Row(("id", 101), ("day_num", day), ("status", 1))]);
        Assert.Equal(dot, Dot(七日任务红点));
    }

    [Fact]
    public void A_dot_that_went_out_behind_a_lock_is_still_out_when_the_system_opens()
    {
        Answer("GetDuanweiBoxPrizeInfo", Row(("is_day_prize", 0)));
        Await(Player.FlushAwardStatus());
        // The prize is taken while the system is still locked, so the change must be noted
        // although no dot can be seen.
        Player.SetAwardStatus(Row(("is_day_prize", 1)));
        Player.GetUser()["maxweiwang"] = 5000;
        // Without this check the next one would prove nothing, as a locked system shows no dot
        // either way.
        Assert.True(Player.SystemIsUnlock(SystemType.段位每日奖励));
        Assert.False(JRedPointTools.GetRedPointModule(段位每日奖励红点));
    }
}
