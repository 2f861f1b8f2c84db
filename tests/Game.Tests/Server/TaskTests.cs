/*
 * Checks how a player's tasks gain progress, pay and begin anew. A test raises events with Happens
 * or ReachGrade, which edit the player inside the server, then claims prizes with Call or Refused
 * and reads the lists a client would see. Days pass through Server.Skip, so the order of events
 * and skips decides which period an event falls in. A TestPlayer keeps the GameServer it was built
 * with, which is why ann is logged in again after Restart.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class TaskTests : ServerTest
{
    TestPlayer ann;

    public TaskTests() => ann = LogIn("ann");

    /// <summary>
    /// Both events are counted while task 1 is current, yet task 2 has progress 1 and is claimable
    /// as soon as it begins. Task 3 has progress 1 too, but status 0 instead of 1, so its prize is
    /// refused.
    /// </summary>
    [Fact]
    public void Each_main_task_brings_the_next_one_where_what_was_done_before_counts()
    {
        ann.Refused("GetTaskPrize");
        Happens(TaskEvent.Duel, TaskEvent.Chest);
        Assert.Equal((1, 1, 1), Main());
        Assert.Equal(200, ann.Call<Hashtable>("GetTaskPrize")["coin"]);
        Restart();
        ann = LogIn("ann");
        Assert.Equal((2, 1, 1), Main());
        ann.Call<Hashtable>("GetTaskPrize");
        Assert.Equal((3, 0, 1), Main());
        ann.Refused("GetTaskPrize");
    }

    [Fact]
    public void The_main_line_leads_from_task_to_task_and_ends_with_its_last()
    {
        List<int> done = [];
        while (Main() is var (id, status, _) && status != 2)
        {
            done.Add(id);
            ann.Edit(player =>
            {
                // A client task is reported, one that rests on a player fact is entered in Taken
                // by hand, and the rest get their events. For a goal of 3, HeroWin is counted with
                // 1, 2, 3 and another event with 1, 1, 1.
                var main = player.Get<Tasks>().Main;
                if (main.Row.Event == TaskEvent.Client) main.Report(id);
                else if (PlayerFacts.Has(main.Row.Event)) main.Taken.Add(id);
                else for (var value = 1; value <= main.Row.Goal; value++)
                    player.Get<Tasks>().Count(main.Row.Event, main.Row.Event == TaskEvent.HeroWin ? value : 1);
                // An id already in Taken needs only the step to the next task. Without Take or
                // GoOn, Main would give the same id again and the loop wouldn't end.
                if (!main.Taken.Contains(id)) main.Take(id);
                else main.GoOn();
            });
        }
        Assert.Equal([.. Enumerable.Range(1, 31)], done);
        Assert.Equal(31, Main().Id);
    }

    [Fact]
    public void One_event_moves_every_list_and_the_client_is_told_of_each_task()
    {
        ann.Pushes.Clear();
        Happens(TaskEvent.Win, TaskEvent.Duel);
        // Sorting makes the sequence of the pushes irrelevant, but repeats still count.
        Assert.Equal(["ClearCache", "ClearCache", "NeedFlushAchieve", "NeedFlushTask", "TaskSendMsg", "TaskSendMsg", "TaskSevenDayUpdate"],
            ann.Pushes.Select(push => push.Method).Where(method => method != "WarmakeTaskSendMsg").Order());
        Assert.All(ann.Pushes.FindAll(push => push.Method is "NeedFlushAchieve" or "TaskSevenDayUpdate"), push => Assert.IsType<object[]>(push.Values[0]));
        Assert.Equal(["7", "10"], ann.Pushes.FindAll(push => push.Method == "ClearCache").ConvertAll(push => push.Values[0]));
        var missions = ann.Call<Hashtable>("GetWarmakeTasksInfo");
        Assert.Equal((3, 4), (Count("day_task_datas"), Count("week_task_datas")));

        int Count(string list) => missions.GetValList<Hashtable>(list)!.Count;
    }

    [Fact]
    public void A_days_points_open_chests_and_begin_anew_at_midnight_but_not_when_the_clock_is_set_back()
    {
        ann.Refused("GetScorePrize", 1, 0);
        Happens(TaskEvent.Win, TaskEvent.Duel, TaskEvent.Duel, TaskEvent.Duel);
        Assert.Equal([1, 2, 3], Claimable());
        // A list is refused as a whole: the next call still pays task 1, which stood here beside
        // 4.
        ann.Refused("GetMissionAward", new List<int> { 1, 4 });
        Assert.Equal(3, ann.Call<object[]>("GetMissionAward", new List<int> { 1, 2, 3 }).Length);
        ann.Refused("GetMissionAward", new List<int> { 3 });
        ann.Refused("GetMissionAward", new List<int> { 2, 2 });
        var chest = ann.Call<Hashtable>("GetScorePrize", 1, 0);
        Assert.Equal((50, 11), (chest["coin"], chest.GetValList<Hashtable>("boxs")![0]["boxid"]));
        ann.Refused("GetScorePrize", 1, 0);
        ann.Refused("GetScorePrize", 2, 0);

        // Crosses midnight: 2 and 3 have to be done again, while task 1 is claimable without an
        // event from the test. Once the clock is back on the first day, the empty list shows that
        // no prize returns.
        Server.Skip(TimeSpan.FromHours(12));
        Assert.Equal([1], Claimable());
        ann.Call("GetMissionAward", new List<int> { 1 });
        Server.Skip(TimeSpan.FromHours(-12));
        Assert.Empty(Claimable());

        int[] Claimable() => [.. from task in ann.Call<Hashtable>("GetAllMissions").GetValList<Hashtable>("task_data")
                                 where task.GetVal("is_complete", 0) == 1 select task.GetVal("taskid", 0)];
    }

    [Fact]
    public void An_achievement_counts_from_the_first_day_and_gives_way_to_the_next_of_its_chain()
    {
        ann.Edit(player =>
        {
            // The test counts no win event, so the progress of 60 comes from these wins. It is
            // enough for 1 and 2 but not for 3.
            player.Get<Standing>().Wins = 60;
            player.Realm.Database.Execute("DELETE FROM records WHERE kind = 'tasks'");
        });
        Assert.Equal(18, ann.Call<object[]>("GetAchieveInfo").Length);
        ann.Call("GetAchievePrize", 1);
        ann.Call("GetAchievePrize", 2);
        ann.Refused("GetAchievePrize", 2);
        ann.Refused("GetAchievePrize", 3);
        Assert.Contains(ann.Call<object[]>("GetAchieveInfo").Cast<Hashtable>(), task => (task["taskid"], task["progress"]) is (3, 60));
    }

    [Fact]
    public void A_seven_day_page_opens_each_day_for_two_rounds()
    {
        Assert.Equal(["104:1"], Pages());
        Happens(TaskEvent.Win, TaskEvent.Win);
        Server.Skip(TimeSpan.FromDays(1));
        Happens(TaskEvent.Win, TaskEvent.Win);
        Assert.Equal(["104:1", "111:2"], Pages());
        ann.Call("GetSevenDayPrize", 111);
        ann.Refused("GetSevenDayPrize", 111);
        ann.Refused("GetSevenDayPrize", 161);
        // 1 + 6 days complete the first round, and with it goes the unclaimed prize of 104.
        // Another 7 days end the second.
        Server.Skip(TimeSpan.FromDays(6));
        Assert.StartsWith("2,", ann.Call<Hashtable>("GetUserData").GetVal("seven_day_info", ""));
        ann.Refused("GetSevenDayPrize", 104);
        Server.Skip(TimeSpan.FromDays(7));
        Assert.Equal(("", 0), (ann.Call<Hashtable>("GetUserData")["seven_day_info"], ann.Call<object[]>("GetSevenDayInfo").Length));

        string[] Pages()
        {
            ReachGrade(2);
            return [.. from task in ann.Call<object[]>("GetSevenDayInfo").Cast<Hashtable>()
                where task.GetVal("status", 0) == 1 select $"{task["id"]}:{task["day_num"]}"];
        }
    }

    [Fact]
    public void Weekly_tasks_begin_on_Monday_and_give_what_was_chosen()
    {
        for (var i = 0; i < 3; i++) Happens(TaskEvent.Win);
        ann.Refused("GetActiveAward", 2);
        ann.Call("GetActiveAward", 1);
        ann.Refused("GetActiveAward", 1);
        // Wednesday plus five days is Monday, so the three wins no longer count.
        Server.Skip(TimeSpan.FromDays(5));
        ann.Refused("GetActiveAward", 1);
        Assert.Equal("7010,10", ann.Read(_ => ChoiceCards.Choose(new(120001, 1), 2).ToString()));
    }

    [Fact]
    public void A_weekly_pass_task_can_be_swapped_until_none_is_left_and_no_other_comes_back()
    {
        ann.Grant(ItemId.Gem, 1000);
        List<int> seen = [.. Weekly()];
        while (ann.Try("FlushWarmakeWeekTask", Weekly()[0]) is (0, Hashtable next)) seen.Add(next.GetVal("taskid", 0));
        Assert.Equal(seen.Count, seen.Distinct().Count());
        // Four tasks are there at the start and each swap adds one to seen. Ten seen tasks would
        // mean six swaps at 20 gems, which leaves 1100 - 120 = 980.
        Assert.Equal(1100 - 20 * (seen.Count - 4), ann.Count(ItemId.Gem));

        int[] Weekly() => ann.Read(player => player.Get<Tasks>().PassWeekly.Chosen.ToArray());
    }

    [Fact]
    public void Only_an_open_client_task_can_be_reported_and_it_pays_once()
    {
        ann.Refused("GetClientTask", 2, 1, 0);
        ann.Refused("GetClientTask", 12, 1, 0);
        ReachGrade(3);
        ann.Call("GetClientTask", 11, 1, 0);
        ann.Call("GetMissionAward", new List<int> { 11 });
        // A second report is accepted, but doesn't make the task claimable again.
        ann.Call("GetClientTask", 11, 1, 0);
        ann.Refused("GetMissionAward", new List<int> { 11 });
    }

    [Fact]
    public void A_task_that_was_done_stays_done_when_the_castle_is_rebuilt()
    {
        const int FourteenParts = 114;
        // His castle has more parts than a new player's.
        Restart(veteran: true);
        ann = LogIn();
        var castle = (string)((Hashtable)ann.Call<object[]>("GetCastlesComs")[0])["castle1"]!;
        // Emptied before the day changes, so that the first claim finds the task not done. Putting
        // the parts back for a moment completes it, and the prize is paid although the castle is
        // empty again.
        ann.Call("InsertCastleComs", "[]", 1, 1);
        Server.Skip(TimeSpan.FromDays(1));
        ann.Refused("GetSevenDayPrize", FourteenParts);
        ann.Call("InsertCastleComs", castle, 1, 1);
        ann.Call("InsertCastleComs", "[]", 1, 1);
        ann.Call("GetSevenDayPrize", FourteenParts);
    }

    void Happens(params TaskEvent[] events) => ann.Edit(player =>
    {
        foreach (var each in events) player.Get<Tasks>().Count(each);
    });

    /// <summary>
    /// The loop relies on RaiseGrade to raise the grade or throw; the items granted first are there
    /// to pay for it.
    /// </summary>
    void ReachGrade(int grade) => ann.Edit(player =>
    {
        player.Inventory.Grant([(ItemId.HeroExperience, 1000), (ItemId.HeroFragment, 100)]);
        while (player.Get<Heroes>().Grade < grade) player.Get<Heroes>().RaiseGrade();
    });

    (int Id, int Status, int Progress) Main() =>
        ann.Call<Hashtable>("GetTask") is var task ? (task.GetVal("id", 0), task.GetVal("status", 0), task.GetVal("progress", 0)) : default;
}
