/*
 * Shows a window on the numbers 1 to 100, at first 41 to 50. A pull at either end asks Load for
 * ten more, and Load clamps the range and refills the list.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A list of numbers that gets more of them at both ends.</summary>
public sealed class PullSample : Component
{
    const int Most = 100, Page = 10;

    public FlushScrollRect numbers = null!;
    public Template row = null!;

    int first = 41, last = 50;

    protected override void OnStart()
    {
        numbers.OnUpFlash += () => StartRoutine(Load(first - Page, last));
        numbers.OnDownFlash += () => StartRoutine(Load(first, last + Page));
        StartRoutine(Load(first, last));
    }

    IEnumerator Load(int from, int to)
    {
        yield return new WaitSeconds(.5f);
        // Must be read before first is overwritten below. A pull at the top asks for 31 while
        // first is 41, so it is true.
        var above = from < first;
        (first, last) = (Math.Max(1, from), Math.Min(Most, to));
        (numbers.upFlush, numbers.downFlush) = (first > 1, last < Most);
        yield return StartRoutine(numbers.Refill(
            last - first + 1, () => row.Create(numbers.Content.Object), (i, line) => line.FindBelow<Label>()!.Text = (first + i).ToString(), above));
    }
}
