namespace Keepfall.Game;

/// <summary>Daily tasks and achievements.</summary>
public sealed class TaskDialog : DialogBase<TaskDialog>
{
    public enum TaskType
    {
        空,
        日常任务,
        成就任务,
    }

    public List<TaskPanelBase> taskPanelBases = [];

    /// <summary>Refreshes a tab if the dialog is open.</summary>
    public static void FlushTaskData(TaskType type) => current?.taskPanelBases.Find(panel => panel.thisTaskType == type)?.FlushUI();
}
