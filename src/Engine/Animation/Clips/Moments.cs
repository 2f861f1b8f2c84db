namespace Keepfall.Engine;

/// <summary>Has a time within an animation.</summary>
public interface ITimed
{
    float Time { get; }
}

/// <summary>
/// Enumerates the timed items in the interval (from, to], in order. They repeat every <c>length</c> seconds; 0 means no loop. An interval that runs
/// backwards is empty.
/// </summary>
struct Moments<T>(T[] all, double from, double to, double length) where T : ITimed
{
    const double Rounding = 1e-6;

    /// <summary>The initial <c>from</c>, so that items at time 0 are included.</summary>
    public const double Start = -1e-3;

    double pass = length > 0 ? Math.Floor(Math.Max(0, from) / length) : 0;
    int next;

    public T Current { get; private set; } = default!;

    public readonly Moments<T> GetEnumerator() => this;

    public bool MoveNext()
    {
        while (all.Length > 0 && to > from)
        {
            for (; next < all.Length; next++)
            {
                var at = pass * length + all[next].Time;
                if (at <= from + Rounding || at > to + Rounding) continue;
                Current = all[next++];
                return true;
            }
            next = 0;
            pass++;
            if (length <= 0 || pass * length > to + Rounding) return false;
        }
        return false;
    }
}
