/*
 * Shows the tasks of one day at a time behind a row of day tabs. Refresh reads the day the player
 * has reached, sets the locks and red points of the tabs, and passes a day to _ClickSelectBut,
 * which fills the task list. A click on an open tab takes the same route. The chosen day outlives
 * a redraw, but not a new Open.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The tasks of an account's first weeks, a tab for each day of the round.</summary>
public sealed class SevenDayTask : FestivalPage
{
    const int WaitText = 1351, LeftText = 1352, OverText = 1354;

    public VStatusController statusController = null!;

    /// <summary>In the order of <see cref="SevenDayTaskSelectButType"/>.</summary>
    public ButCommonLockItem[] tabs = [];
    public TaskCommonItem1 taskItem = null!;
    public SceneObject taskParent = null!;
    public Label emptyText = null!, leftDays = null!;

    /// <summary>0 until a day is chosen.</summary>
    SevenDayTaskSelectButType _currentSelectType;

    public enum SevenDayTaskSelectButType { 第一天 = 1, 第二天, 第三天, 第四天, 第五天, 第六天, 第七天 }

    protected override Func<bool, object?> Data => Player.GetSevenDayTaskData;

    /// <summary>Redraws the page if it is open.</summary>
    public static void FlushDayTypeTask() => AllActivityDialog.FlushActivityUI(SystemType.七日任务);

    /// <summary>Opens on the newest day.</summary>
    public override void Open()
    {
        // Cleared before the base opens, so that the next Refresh falls back on today.
        _currentSelectType = 0;
        base.Open();
    }

    public override void Refresh()
    {
        var today = Player.currentUnlockSevenDayTaskDay;
        statusController.Apply(today > tabs.Length ? "无七日任务数据" : "有七日任务数据");
        if (today > tabs.Length) return;
        // Today counts as a day left: with seven tabs, day 1 gives 7 and day 7 gives 1.
        leftDays.Text = Language.Get(LeftText, tabs.Length + 1 - today);
        foreach (var (i, tab) in tabs.Index())
        {
            // True for the days that have come: on day 3, for indexes 0 to 2.
            tab.SetLock(i < today);
            tab.SetRedPoint(Player.GetSevenDayTaskButRedPoint((SevenDayTaskSelectButType)(i + 1)));
        }
        // Runs after the loop, because it loads only tabs whose isUnLock is set. A choice beyond
        // today gives way to today: day 5 chosen on day 3 opens day 3.
        _ClickSelectBut(_currentSelectType == 0 || (int)_currentSelectType > today ? (SevenDayTaskSelectButType)today : _currentSelectType);
    }

    protected override void OnWake()
    {
        emptyText.Text = Language.Get(OverText);
        foreach (var (i, tab) in tabs.Index())
        {
            var day = (SevenDayTaskSelectButType)(i + 1);
            tab.Init(day.ToString(), () =>
            {
                // Checked at the click, since Refresh changes the locks later. Day 5 clicked on
                // day 3 reports a wait of 2.
                if (tab.isUnLock) _ClickSelectBut(day);
                else Ui.ShowMessage(Language.Get(WaitText, (int)day - Player.currentUnlockSevenDayTaskDay));
            });
        }
    }

    static void _GetSevenDayTaskReward(int id, UiRect from) => Player.GetSevenDayTaskReward(id, from);

    void _ClickSelectBut(SevenDayTaskSelectButType day)
    {
        _currentSelectType = day;
        foreach (var (i, tab) in tabs.Index())
            if (tab.isUnLock) tab.Load(i + 1 == (int)day);
        var tasks = Player.GetSevenDayTaskDataTypeDic().GetValueOrDefault(day) ?? [];
        foreach (var (row, task) in taskParent.Fill(taskItem, TaskPanelBase.Sorted(tasks)))
        {
            row.AddGetRewardAction(_GetSevenDayTaskReward, AllActivityDialog.LeaveForTask);
            row.Load(task);
        }
    }
}
