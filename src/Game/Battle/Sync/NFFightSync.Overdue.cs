namespace Keepfall.Game;

/// <summary>
/// Ends the units whose time ran out between the crash of their owner's client and its return. Their trees pass that moment only while it catches up,
/// when it sends nothing.
/// </summary>
public sealed partial class NFFightSync
{
    readonly Dictionary<NFUnitInfo, NFDestroyEvent> overdue = [];

    /// <summary>True for an end that this client decides while it catches up.</summary>
    bool IsForLater(NFDestroyEvent? end)
    {
        if (end is null || ZUserData.instance is not { isQuickly: true, isWatch: false, isReplay: false }) return false;
        overdue.TryAdd(end.target!, end);
        return true;
    }

    /// <summary>Runs after each step. Most of the units have ended by then, by events from before the crash.</summary>
    void SendOverdue()
    {
        if (overdue.Count == 0 || OnlyLooksOn) return;
        foreach (var (unit, end) in overdue)
            if (!unit.destroyed) AddDestorySync2(end);
        overdue.Clear();
    }
}
