namespace Keepfall.Game;

/// <summary>Daily tasks and achievements.</summary>
[Placeholder("tasks")]
public sealed class TaskDialog : DialogBase<TaskDialog>, IRewardScreen, IJumpTarget
{
    public enum TaskType
    {
        空,
        日常任务,
        成就任务,
    }

    public List<TaskPanelBase> taskPanelBases = [];

    /// <summary>The icon of the points for today's tasks.</summary>
    public UiRect? activationIconBut;

    /// <summary>Redraws a tab if the dialog is open.</summary>

    public static void FlushTaskData(TaskType type) => current?.taskPanelBases.Find(panel => panel.thisTaskType == type)?.FlushUI();

    /// <summary>Chooses a tab; without a parameter that of the daily tasks.</summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        var type = (TaskType)(parameters.Length > 0 ? parameters.Number() ?? 0 : (int)TaskType.日常任务);
        foreach (var panel in taskPanelBases) panel.Object.Active = panel.thisTaskType == type;
    }

    public RewardTarget? TargetOf(PrizeType type) => type == PrizeType.日常任务活跃度 && activationIconBut is { } icon ? new(icon) : null;

    public void FlushMoney() { }
}
