/*
 * Gives the states of the activity and battle pass tasks and claims their prizes. Each kind has
 * its own list in the player's Tasks, so a call picks the list, then reads its rows or calls Take
 * with the task's id.
 */
namespace Keepfall.LocalServer;

/// <summary>The tasks of the activities and of the battle pass.</summary>
static class ActivityTaskCalls
{
    [Call]
    static object GetSevenDayInfo(Player player) => player.Get<Tasks>().SevenDays.States(player);

    /// <summary>
    /// These tasks are spread over pages, so PageOf must first find the one that holds the id.
    /// </summary>
    [Call]
    static Hashtable GetSevenDayPrize(Player player, int id) => player.Get<Tasks>().SevenDays.PageOf(id).Take(id).ToTable();

    [Call]
    static object RefreshActiveActivity(Player player)
    {
        var weekly = player.Get<Tasks>().Weekly;
        return
            from task in weekly.Rows
            let status = weekly.Status(task)
            select new
            {
                // One status becomes two flags: a task under way gives status 0 and prize 0, a
                // taken one gives 1 and 1, and any other gives 1 and 0.
                id = task.Id,
                is_start = task.Row.Get<bool>("is_start"),
                next_id = task.Row.Int("next_id"),
                status = status == TaskStatus.UnderWay ? 0 : 1,
                prize = status == TaskStatus.Taken ? 1 : 0,
                progress = weekly.Progress(task),
                maxProgress = task.Goal,
            };
    }

    [Call]
    static Hashtable GetActiveAward(Player player, int id, int choice = 0) => player.Get<Tasks>().Weekly.Take(id, choice).ToTable();

    /// <summary>
    /// The status goes out as the list gives it, not split into flags as in RefreshActiveActivity.
    /// </summary>
    [Call]
    static object GetKuiLeiShiTasksInfo(Player player)
    {
        var lottery = player.Get<Tasks>().Lottery;
        return lottery.Rows.Select(task => new { taskid = task.Id, status = lottery.Status(task), progress = lottery.Progress(task) });
    }

    [Call]
    static Hashtable GetKuiLeiShiTasksPrize(Player player, int id) => player.Get<Tasks>().Lottery.Take(id).ToTable();

    [Call]
    static object GetYiYuanRmbInfo(Player player) => player.Get<Tasks>().OneYuan.States;

    [Call]
    static Hashtable GetYiYuanRmbPrize(Player player, int id) => player.Get<Tasks>().OneYuan.Take(id).ToTable();

    [Call]
    static object GetWarmakeTasksInfo(Player player)
    {
        var tasks = player.Get<Tasks>();
        return new
        {
            day_task_datas = tasks.PassDaily.Rows.Select(tasks.PassDaily.StateOf), week_task_datas = tasks.PassWeekly.Rows.Select(tasks.PassWeekly.StateOf),
        };
    }

    /// <summary>
    /// Any type other than PassTasks.Daily means the weekly list, and the id is looked for in the
    /// chosen list alone.
    /// </summary>
    [Call]
    static Hashtable GetWarmakeTasksPrize(Player player, int id, int type) =>
        (type == PassTasks.Daily ? player.Get<Tasks>().PassDaily : player.Get<Tasks>().PassWeekly).Take(id).ToTable();

    /// <summary>Answers with the task that takes its place.</summary>
    [Call]
    static object FlushWarmakeWeekTask(Player player, int id)
    {
        var weekly = player.Get<Tasks>().PassWeekly;
        // Swap gives the new task, and StateOf shapes it like the weekly rows of
        // GetWarmakeTasksInfo.
        return weekly.StateOf(weekly.Swap(id));
    }
}
