namespace Keepfall.Game;

/// <summary>What a guide has changed and must put back, however it ends. The last change is undone first.</summary>
public sealed class GuideChanges
{
    readonly List<(Action Undo, bool OutlivesFight)> changes = [];

    /// <param name="undo">Must bear that what was changed is gone by then.</param>
    /// <param name="outlivesFight">It has nothing to do with the fight, and stays when that ends before the guide.</param>
    /// <returns>Undoes the change before the end.</returns>
    public Action Add(Action undo, bool outlivesFight = false)
    {
        changes.Add((Once, outlivesFight));
        return Once;

        void Once()
        {
            if (changes.Remove((Once, outlivesFight))) undo();
        }
    }

    public void UndoAll() => Undo(static _ => true);

    /// <summary>Undoes what was changed in a fight that has ended.</summary>
    public void UndoFight() => Undo(static change => !change.OutlivesFight);

    void Undo(Predicate<(Action Undo, bool OutlivesFight)> which)
    {
        while (changes.FindLast(which) is { Undo: { } undo })
        {
            try
            {
                undo();
            }
            catch (Exception e)
            {
                Log.Error($"a guide's change couldn't be undone: {e}");
            }
        }
    }
}
