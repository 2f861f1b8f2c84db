/*
 * Hosts the task tabs and keeps one of them open. Opening, a jump from elsewhere and a tab button
 * all end in _SwitchDisplayTaskType, which closes the old panel before it opens the new one.
 * Panels are found by their own thisTaskType, while buttons are found by position. Red points come
 * from a listener that lives as long as the dialog.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Daily tasks and achievements, a tab each.</summary>
public sealed class TaskDialog : DialogBase<TaskDialog>, IRewardScreen, IJumpTarget
{
    public List<TaskPanelBase> taskPanelBases = [];

    /// <summary>The tab's buttons, in the order of <see cref="TaskType"/>.</summary>
    public ButCommonRedPointCountItem[] taskButItems = [];
    public Label title = null!;

    TaskType _currentDisplayTask;

    public enum TaskType
    {
        空,
        日常任务,
        成就任务,
    }

    /// <summary>Does nothing while the dialog is open.</summary>
    public static void OpenTaskDialog(TaskType type) => Next()?.Open(type);

    /// <summary>Redraws a tab if the dialog is open.</summary>
    public static void FlushTaskData(TaskType type) => current?.Panel(type)?.FlushUI();

    public T? GetTaskPanel<T>(TaskType type) where T : TaskPanelBase => Panel(type) as T;

    /// <summary>Chooses a tab; without a parameter that of the daily tasks.</summary>
    public void Arrive(SystemType system, string[] parameters) =>
        _SwitchDisplayTaskType((TaskType)(parameters.Length > 0 ? parameters.Number() ?? 0 : (int)TaskType.日常任务));

    /// <summary>
    /// Daily points fly to the icon in the daily panel, so that panel must be among taskPanelBases;
    /// other prizes have no target here.
    /// </summary>
    public RewardTarget? TargetOf(PrizeType type) =>
        type == PrizeType.日常任务活跃度 ? new(GetTaskPanel<DailyTaskPanel>(TaskType.日常任务)!.activationIconBut.Object.Rect) : null;

    public void FlushMoney() { }

    public void ShowCount(PrizeType type, int count)
    {
        if (type == PrizeType.日常任务活跃度) GetTaskPanel<DailyTaskPanel>(TaskType.日常任务)!.ChangeDailyActiovationUI(count);
    }

    protected override void OnWake()
    {
        foreach (var (index, tab) in taskButItems.Index())
        {
            // The enum starts with an empty value at 0, so button 0 belongs to type 1.
            var type = (TaskType)(index + 1);
            // Puts a line break between the characters, so that the name reads downwards.
            tab.Init(string.Join('\n', type.ToString().AsEnumerable()), () => _SwitchDisplayTaskType(type));
        }
        // A listener is told only of later changes, hence the direct call after it.
        JRedPointTools.AddListenter(ShowCounts);
        ShowCounts();
    }

    /// <summary>
    /// Without this the red point tools would go on calling a destroyed dialog.
    /// </summary>
    protected override void OnDestroy() => JRedPointTools.RemoveListenter(ShowCounts);

    TaskPanelBase? Panel(TaskType type) => taskPanelBases.Find(panel => panel.thisTaskType == type);

    void Open(TaskType type)
    {
        Load();
        _SwitchDisplayTaskType(type);
    }

    void _SwitchDisplayTaskType(TaskType type)
    {
        // Nothing is open the first time. Choosing the open tab again closes and reopens it, which
        // redraws it.
        if (_currentDisplayTask != TaskType.空) Show(_currentDisplayTask, false);
        _currentDisplayTask = type;
        Show(type, true);
        title.Text = type == TaskType.日常任务 ? "日常" : "成就";
        if (Novice.JudgeNoviceIsNotRunning()) Novice.StartNovice(-1);

        void Show(TaskType tab, bool on)
        {
            if (on) Panel(tab)?.Open();
            else Panel(tab)?.Close();
            // A type without a button gives null here and is passed over.
            taskButItems.ElementAtOrDefault((int)tab - 1)?.Load(on);
        }
    }

    void ShowCounts()
    {
        if (ZUserData.instance is null) return;
        taskButItems[0].SetRedPoint(Player.GetDailyActiveRedPointCount() + Player.GetDailyTaskRedPointCount());
        taskButItems[1].SetRedPoint(Player.GetAchievementRedPointCount());
    }
}
