namespace Keepfall.Game;

/// <summary>A tab of the task dialog.</summary>
[Placeholder("tasks")]
public abstract class TaskPanelBase : Component
{
    public abstract TaskDialog.TaskType thisTaskType { get; }

    /// <summary>Redraws the tab from the player's data.</summary>
    public abstract void FlushUI();
}
