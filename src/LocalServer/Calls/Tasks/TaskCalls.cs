/*
 * Reads and claims the main task, daily tasks and achievements, which are all a TaskList in the
 * player's Tasks. Their claims meet in Take, while the chests for the day's points go through
 * DailyTasks.TakeChest.
 */
namespace Keepfall.LocalServer;

/// <summary>The main task, the day's tasks and the achievements.</summary>
static class TaskCalls
{
    [Call]
    static object GetTask(Player player) => player.Get<Tasks>().Main.State;

    /// <summary>
    /// The call brings no id: the main task that is current is the one claimed.
    /// </summary>
    [Call]
    static Hashtable GetTaskPrize(Player player) => Take(player.Get<Tasks>().Main, player.Get<Tasks>().Main.Current);

    [Call]
    static object GetAllMissions(Player player)
    {
        var daily = player.Get<Tasks>().Daily;
        return new
        {
            task_data = daily.Rows.Select(task =>
                new { taskid = task.Id, is_complete = daily.Status(task), is_type = task.Row.Int("type"), progress = daily.Progress(task) }),
            day_score_info = new
            {
                score = daily.Points,
                prize = DailyTasks.Chests.Select(chest => new { score_id = chest.Int("active_id"), status = daily.ChestStatus(chest) }),
            },
        };
    }

    /// <summary>Answers with a prize table for each task. If one can't be claimed, none is.</summary>
    [Call]
    static object GetMissionAward(Player player, int[] ids) => ids.Select(id => Take(player.Get<Tasks>().Daily, id)).ToArray();

    /// <summary>
    /// The type has no effect; the id alone picks the chest.
    /// </summary>
    [Call]
    static Hashtable GetScorePrize(Player player, int id, int type) => player.Get<Tasks>().Daily.TakeChest(id).ToTable();

    /// <summary>
    /// Reports a task by its id. The progress that the client sends isn't passed on, and any isMain
    /// but 1 means a daily task. The cast gives both lists the common type that the choice needs.
    /// </summary>
    [Call]
    static void GetClientTask(Player player, int id, int progress, int isMain)
    {
        var tasks = player.Get<Tasks>();
        (isMain == 1 ? (TaskList)tasks.Main : tasks.Daily).Report(id);
    }

    [Call]
    static object GetAchieveInfo(Player player) => player.Get<Tasks>().Achievements.Rows.Select(player.Get<Tasks>().Achievements.StateOf);

    [Call]
    static Hashtable GetAchievePrize(Player player, int id) => Take(player.Get<Tasks>().Achievements, id);

    /// <summary>
    /// Turns the prizes of any TaskList into the table that the client gets.
    /// </summary>
    static Hashtable Take(TaskList list, int id) => list.Take(id).ToTable();
}
