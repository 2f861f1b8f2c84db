/*
 * Shows the week's started tasks, one row for each, and hands out their prizes. Refresh follows
 * every started task along next_id to the one to show (OpenOne), reshapes it for the shared task
 * row (RowOf), sorts the rows and fills taskParent. A claim goes from the row through the box
 * dialog to Player.GetActiveAward, whose callbacks lead back to Refresh by way of FlushActivityUI.
 * shownTasks carries the ids of one refresh over to the next.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The tasks of the week. Of each chain it shows the first whose prize wasn't taken, else the last.</summary>
public sealed class ActiveActivityPanel : FestivalPage
{
    const int WeeklyTasks = 1, TitleText = 662, RulesText = 659;

    public Label title = null!, date = null!;
    public Button help = null!;
    public TaskCommonItem1 taskItem = null!;
    public SceneObject taskParent = null!;

    /// <summary>
    /// Ids drawn by the last Refresh; empty until the first one has run.
    /// </summary>
    List<int> shownTasks = [];

    protected override Func<bool, object?> Data => Player.GetActiveActivityData;

    public override void Refresh()
    {
        var week = GamePara.GetActivityDataByHuoDongId(WeeklyTasks);
        date.Text = $"{week.showTime:yyyy-MM-dd} - {week.endTime:yyyy-MM-dd}";
        var tasks = Player.GetActiveActivityData()!;
        var shown = tasks.Values.Where(static task => task.GetVal("is_start", false)).Select(task => OpenOne(task, tasks)).Select(RowOf);
        var before = shownTasks;
        shownTasks = [];
        foreach (var (row, task) in taskParent.Fill(taskItem, TaskPanelBase.Sorted(shown)))
        {
            row.AddGetRewardAction(_GetActiveActivityAward, AllActivityDialog.LeaveForTask);
            row.Load(task);
            shownTasks.Add(task.GetVal("id", 0));
            // On the first fill nothing turns, because before is empty. Later, if task 3 was taken
            // and gives way to 4, just the row of 4 turns over.
            if (before.Count > 0 && !before.Contains(shownTasks[^1])) row.TurnOver();
        }
    }

    protected override void OnWake()
    {
        title.Text = Language.Get(TitleText);
        help.AddListener(static () => Ui.OpenTextPopWindow("活动规则描述", Language.Get(RulesText)));
    }

    static bool IsTaken(Hashtable task) => task.GetVal("status", 0) == 1 && task.GetVal("prize", 0) == 1;

    /// <summary>
    /// Stops at the first task that isn't taken, or where next_id (0 if absent) leads to no known
    /// task. Taken tasks must not link in a circle, or the loop wouldn't end.
    /// </summary>
    static Hashtable OpenOne(Hashtable task, Dictionary<int, Hashtable> tasks)
    {
        while (IsTaken(task) && tasks.TryGetValue(task.GetVal("next_id", 0), out var next)) task = next;
        return task;
    }

    /// <summary>The task in the form of the other lists.</summary>
    static Hashtable RowOf(Hashtable task) => new(GamePara.activeActivityDic[task.GetVal("id", 0)])
    {
        ["status"] = IsTaken(task) ? 2 : task["status"],
        ["progress"] = task["progress"],
        ["maxprogress"] = task["maxProgress"],
    };

    static void _GetActiveActivityAward(int id, UiRect from)
    {
        var prize = Prize.StrToPrizeList(GamePara.activeActivityDic[id].GetVal("prize", ""))[0];
        BigMapOpenBoxDialog.Choose(prize.itemId, choice => Player.GetActiveAward(id, static () =>
            Player.FlushActiveActivity(static () => AllActivityDialog.FlushActivityUI(SystemType.活跃活动)), from, choice));
    }
}
