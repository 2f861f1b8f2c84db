using System.Collections;

namespace Keepfall.Game;

/// <summary>A tab of the task dialog.</summary>
public abstract class TaskPanelBase : Component
{
    bool _isInit;

    public abstract TaskDialog.TaskType thisTaskType { get; }

    public void Open()
    {
        Object.Active = true;
        if (!_isInit) Init();
        _isInit = true;
        FlushUIFunc();
    }

    /// <summary>Redraws the tab from the player's data, if it has been opened.</summary>
    public void FlushUI()
    {
        if (_isInit) FlushUIFunc();
    }

    public void Close() => Object.Active = false;

    protected virtual void Init() { }

    protected abstract void FlushUIFunc();

    /// <summary>What can be claimed first, then what is under way, then what was claimed.</summary>
    /// <param name="status">The key of a task's status.</param>
    internal static List<Hashtable> Sorted(IEnumerable<Hashtable> tasks, string status = "status") =>
        [.. tasks.OrderBy(task => task.GetVal(status, 0) switch { 1 => 0, 0 => 1, _ => 2 })];
}
