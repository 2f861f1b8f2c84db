/*
 * Keeps components in an array and each one's index in its Ties, so removal needs no search.
 * Removal only blanks the entry; Run skips blanks and closes the gaps after its loop, which
 * preserves the order.
 */
namespace Keepfall.Engine;

/// <summary>The components that get one per-frame hook, in the order they were enabled. Add and remove are O(1), and safe during iteration.</summary>
sealed class StepList(Hooks hook)
{
    Component?[] items = new Component?[64];
    int count;
    int holes;

    public void Add(Component component)
    {
        if (count == items.Length) Array.Resize(ref items, count * 2);
        Slot(component) = count;
        items[count++] = component;
    }

    public void Remove(Component component)
    {
        ref var slot = ref Slot(component);
        if (slot < 0) return;
        items[slot] = null;
        slot = -1;
        holes++;
    }

    public void Run()
    {
        // Fixed before the loop, so a component that a hook adds first runs in the next pass.
        var end = count;
        for (var i = 0; i < end; i++)
        {
            if (items[i] is not { } component) continue;
            component.RunStep(hook);
        }
        // Compacting moves entries to lower indices, so it has to wait for the loop to end. With
        // 64 entries, 17 holes trigger it and 16 don't.
        if (holes > count / 4) Compact();
    }

    public void Clear()
    {
        Array.Clear(items, 0, count);
        count = holes = 0;
    }

    void Compact()
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if (items[i] is not { } component) continue;
            // kept never exceeds i, so no unread entry is overwritten.
            items[kept] = component;
            Slot(component) = kept++;
        }
        Array.Clear(items, kept, count - kept);
        count = kept;
        holes = 0;
    }

    ref int Slot(Component component)
    {
        switch (hook)
        {
            case Hooks.Frame: return ref component.Ties.FrameSlot;
            case Hooks.Motion: return ref component.Ties.MotionSlot;
            default: return ref component.Ties.LateSlot;
        }
    }
}
