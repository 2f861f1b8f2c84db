using System.Collections;
using static Keepfall.Game.RedPointModuleType;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The tasks of the battle pass: those of the day or those of the week, and when the next ones come.</summary>
public sealed class MissionTaskUI : Component
{
    const int TomorrowText = 1052, MondayText = 1053;

    public MissionTaskItem missionTaskItem = null!;
    public SceneObject taskItemParent = null!;
    public ButCommonItem dailyTaskBut = null!, weeklyTaskBut = null!;
    public Label taskFlushOutTimeText = null!;

    MissionTaskType _missionTaskType;
    DateTime renewal;
    int minutesLeft;

    public enum MissionTaskType { 每日任务 = 1, 每周任务 }

    List<Hashtable>? Tasks => _missionTaskType == MissionTaskType.每日任务 ? Player.GetMissionDailyTaskDatas() : Player.GetMissionWeeklyTaskDatas();

    /// <summary>When the tasks that were chosen before that time are replaced: at midnight, or on the coming Monday.</summary>
    public static DateTime RenewalAfter(DateTime now, MissionTaskType type) =>
        now.Date.AddDays(type == MissionTaskType.每日任务 ? 1 : (7 - (int)now.DayOfWeek) % 7 + 1);

    public void Init() => SwitchMissionTask(MissionTaskType.每日任务);

    public void SwitchMissionTask(MissionTaskType type)
    {
        _missionTaskType = type;
        renewal = RenewalAfter(GamePara.GetServerTime(), type);
        minutesLeft = -1;
        dailyTaskBut.Load(type == MissionTaskType.每日任务);
        weeklyTaskBut.Load(type == MissionTaskType.每周任务);
        FlushAllTask();
    }

    /// <summary>Draws the tasks anew: first what can be claimed, then what is under way.</summary>
    public void FlushAllTask()
    {
        foreach (var (row, task) in taskItemParent.Fill(missionTaskItem, TaskPanelBase.Sorted(Tasks ?? [], "is_complete"))) row.LoadMission(task);
    }

    protected override void OnWake()
    {
        dailyTaskBut.Init(() => SwitchMissionTask(MissionTaskType.每日任务));
        weeklyTaskBut.Init(() => SwitchMissionTask(MissionTaskType.每周任务));
        JRedPointTools.AddListenter(ShowDots);
        ShowDots();
    }

    protected override void OnDestroy() => JRedPointTools.RemoveListenter(ShowDots);

    protected override void OnFrame()
    {
        var left = renewal - GamePara.GetServerTime();
        if (left <= TimeSpan.Zero) SwitchMissionTask(_missionTaskType);
        else if (minutesLeft != (int)left.TotalMinutes)
        {
            minutesLeft = (int)left.TotalMinutes;
            taskFlushOutTimeText.Text = Language.Get(_missionTaskType == MissionTaskType.每日任务 ? TomorrowText : MondayText, left.Days, left.Hours, left.Minutes);
        }
    }

    void ShowDots()
    {
        dailyTaskBut.SetRedPoint(JRedPointTools.GetRedPointModule(战令每日任务红点));
        weeklyTaskBut.SetRedPoint(JRedPointTools.GetRedPointModule(战令每周任务红点));
    }
}
