/*
 * Shows the day's tasks, the main task, and a points bar with chests along it. Init sets the bar's
 * scale and creates the chests, and FlushUIFunc redraws the tasks and points. Claims pass on only
 * FlushDailyTask, which rebuilds the rows and leaves the bar alone; ChangeDailyActiovationUI moves
 * the bar and chests together.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The day's tasks, and the chests that their points open.</summary>
public sealed class DailyTaskPanel : TaskPanelBase
{
    const int PointsText = 245;

    public TaskCommonItem dailyTaskItem = null!;
    public TaskActiveAwardItem activeItem = null!;
    public SceneObject dailyParent = null!;

    /// <summary>The width along which the chests stand.</summary>
    public UiRect activationItemParnt = null!;
    public Slider progressLine = null!;
    public Label activeNumber = null!;

    /// <summary>Points fly here.</summary>
    public Button activationIconBut = null!;
    public Button getAllDailyBut = null!;
    public SceneObject getAllDailyFX = null!;
    public NewTaskItem mainTask = null!;

    /// <summary>
    /// Empty until Init fills it, so a change of points before then moves only the bar and the
    /// number.
    /// </summary>
    List<TaskActiveAwardItem> activeItems = [];

    public override TaskDialog.TaskType thisTaskType => TaskDialog.TaskType.日常任务;

    /// <summary>Shows a number of points, which may still be counting up.</summary>
    public void ChangeDailyActiovationUI(int points)
    {
        activeNumber.Text = points.ToString();
        progressLine.Value = points;
        foreach (var chest in activeItems) chest.FlushProgress(points);
    }

    protected override void OnWake()
    {
        JRedPointTools.AddListenter(ShowClaimAll);
        // Sets the effect at once instead of leaving it as it was until the next red-point call.
        ShowClaimAll();
    }

    protected override void OnEnable() => mainTask.Load();

    protected override void OnDestroy() => JRedPointTools.RemoveListenter(ShowClaimAll);

    protected override void Init()
    {
        getAllDailyBut.AddListener(_GetAllDailyTaskReward);
        activationIconBut.AddToolDialogClick(PointsText);
        ZResTool.ShowEffect("UI_Roleu_PgradeButtonGlow", getAllDailyFX);
        progressLine.Max = GamePara.maxDailyActivation;
        activeItems = activationItemParnt.Object.Fill(activeItem, Player.dailyActiveRewardDatas!.Count);
        // Chests and data are paired by position, so the chests must be created from the same
        // collection, with its count.
        foreach (var (chest, data) in activeItems.Zip(Player.dailyActiveRewardDatas.Values))
        {
            // Uses the same maximum as the bar, so a chest stands where the bar reaches its goal:
            // at a width of 500 and a maximum of 100, a need of 40 gives 200.
            Prop.AnchoredX.Set(chest.Object.Rect, activationItemParnt.Size.X * data.GetVal("need_active", 0) / GamePara.maxDailyActivation);
            chest.Load(data);
        }
    }

    protected override void FlushUIFunc()
    {
        FlushDailyTask();
        ChangeDailyActiovationUI(Player.dailyActivation);
        mainTask.Load();
    }

    void FlushDailyTask()
    {
        if (Destroyed) return;
        // A task whose system_guishu is not a number is tied to no system and shows regardless; a
        // numbered one shows only once that system is unlocked.
        var shown = Sorted(Player.GetDailyTaskData()!.Values.Where(static task =>
            !int.TryParse(task.GetVal("system_guishu", ""), out var system) || Player.SystemIsUnlock((SystemType)system)));
        foreach (var (row, task) in dailyParent.Fill(dailyTaskItem, shown))
        {
            row.AddGetRewardAction(_GetDailyTaskReward, static () => TaskDialog.current?.Close());
            row.Load(task);
        }
    }

    void _GetDailyTaskReward(int id, UiRect from) => Player.GetDailyTaskAward(id, from, FlushDailyTask);

    void _GetAllDailyTaskReward()
    {
        // The red point tells whether anything can be claimed, so without it the player gets a
        // message and no claim is sent.
        if (Player.GetDailyTaskRedPoint()) Player.GetDailyTaskAward(getAllDailyBut.Object.Rect, FlushDailyTask);
        else Ui.ShowMessage("暂无可领的任务奖励");
    }

    /// <summary>
    /// May run while there is no player data; the effect is then off.
    /// </summary>
    void ShowClaimAll() => getAllDailyFX.Active = ZUserData.instance is { } player && player.GetDailyTaskRedPoint();
}
