/*
 * Computes each element as the first value plus its index times the step, in integer arithmetic,
 * and returns the list for the base class to write.
 */
namespace Keepfall.Game;

/// <summary>Makes a list of whole numbers with equal steps.</summary>
public sealed class NFA_CreatFixedList : NFListDecisionAction<float>
{
    [NFReads<int>(Needed = true)] public string? initiallValue, intervalValue, count;

    protected override List<float> Decide()
    {
        var (length, step, first) = (Read<int>(count), Read<int>(intervalValue), Read<int>(initiallValue));
        // First 5, step 3 and count 4 give 5, 8, 11, 14; a count below 1 gives an empty list.
        return [.. Enumerable.Range(0, Math.Max(0, length)).Select(i => (float)(first + i * step))];
    }
}
