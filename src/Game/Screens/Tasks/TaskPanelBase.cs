namespace Keepfall.Game;

/// <summary>A tab of the task dialog.</summary>
[Placeholder("tasks")]
public abstract class TaskPanelBase : Component
{
    public abstract TaskDialog.TaskType thisTaskType { get; }

    /// <summary>Shows what the player's data says by now.</summary>
    public abstract void FlushUI();
}
