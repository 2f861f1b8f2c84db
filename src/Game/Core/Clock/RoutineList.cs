using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The live routines in start order, with a bit set for those awake. Iteration jumps from bit to bit, so sleeping routines cost almost nothing. One
/// added or marked ahead of the cursor runs in the same pass.
/// </summary>
sealed class RoutineList
{
    QelRoutine?[] slots = new QelRoutine?[64];
    ulong[] marks = new ulong[1];
    int end;

    public int Count { get; private set; }

    public ReadOnlySpan<QelRoutine?> Slots => slots.AsSpan(0, end);

    public void Add(QelRoutine routine)
    {
        if (end == slots.Length)
        {
            Array.Resize(ref slots, end * 2);
            Array.Resize(ref marks, marks.Length * 2);
        }
        routine.Slot = end;
        slots[end++] = routine;
        Count++;
        Mark(routine);
    }

    public void Remove(QelRoutine routine)
    {
        Unmark(routine);
        slots[routine.Slot] = null;
        Count--;
    }

    public bool Holds(QelRoutine routine) => routine.Slot < end && slots[routine.Slot] == routine;

    public void Mark(QelRoutine routine) => marks[routine.Slot / 64] |= 1UL << routine.Slot;

    public void Unmark(QelRoutine routine) => marks[routine.Slot / 64] &= ~(1UL << routine.Slot);

    /// <summary>The first marked routine after a slot, or null.</summary>
    public QelRoutine? NextMarked(int after)
    {
        var from = after + 1;
        for (var i = from / 64; i < marks.Length; i++)
        {
            var rest = marks[i];
            if (i == from / 64) rest &= ulong.MaxValue << from;
            if (rest != 0) return slots[i * 64 + BitOperations.TrailingZeroCount(rest)];
        }
        return null;
    }

    /// <summary>Compacts the slots once half are empty. Don't call it during iteration.</summary>
    public void Compact()
    {
        if (end < 64 || end < Count * 2) return;
        var kept = 0;
        for (var i = 0; i < end; i++)
        {
            if (slots[i] is not { } routine) continue;
            var marked = (marks[i / 64] >> i & 1) == 1;
            Unmark(routine);
            routine.Slot = kept;
            slots[kept++] = routine;
            if (marked) Mark(routine);
        }
        Array.Clear(slots, kept, end - kept);
        end = kept;
    }
}
