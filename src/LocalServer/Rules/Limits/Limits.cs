using System.Net;

namespace Keepfall.LocalServer;

/// <summary>
/// Who has used how much of which <see cref="Limit"/>. It lives in memory, so a refused call can't undo its count. Safe from any thread.
/// </summary>
public sealed class Limits(LocalPeersOptions options, TimeProvider time)
{
    const int FewEntries = 1000;

    /// <summary>Lines in the log that strangers can cause, and those about one kind of failure. They could push all others out of it.</summary>
    static readonly Limit lines = new(60, TimeSpan.FromMinutes(1));

    readonly Lock turn = new();

    /// <summary>When everything that was used will be available again. This time never runs back.</summary>
    readonly Dictionary<(Limit Limit, object Who), TimeSpan> renewed = [];

    int sweepAt = FewEntries;

    /// <summary>Whether the log takes another line that a stranger can cause. Such a line counts.</summary>
    public bool AllowsLine() => Allows(lines, this);

    /// <summary>Likewise for a failure of the server itself. Nothing else uses up its lines, so that a full disk shows whatever strangers do.</summary>
    public bool AllowsLine(Exception failure) => Allows(lines, failure.GetType());

    /// <summary>Counts something that is done. Beyond the limit it is refused and doesn't count.</summary>
    /// <param name="who">Such as a player's id, an <see cref="IPAddress"/> or a <see cref="Session"/>.</param>
    /// <param name="amount">How much of the limit it uses up; a part where several share it.</param>
    public void Apply(Limit limit, object who, double amount = 1)
    {
        if (Use(limit, who, amount, evenBeyond: false) > TimeSpan.Zero) throw new RefusedException(limit.Refusal, RefusedException.TooOften);
    }

    /// <summary>Like <see cref="Apply"/>, for places where there is nobody to tell.</summary>
    public bool Allows(Limit limit, object who, double amount = 1) => Use(limit, who, amount, evenBeyond: false) <= TimeSpan.Zero;

    /// <summary>
    /// Counts something that has happened already. Returns how long whoever did it must pause to be within the limit again.
    /// Nothing counts for more than the limit allows at once: what takes that long is held up by the machine.
    /// </summary>
    public TimeSpan Charge(Limit limit, object who, double amount = 1) => Use(limit, who, amount, evenBeyond: true);

    TimeSpan Use(Limit limit, object who, double amount, bool evenBeyond)
    {
        if (!options.Limited) return TimeSpan.Zero;
        lock (turn)
        {
            var now = time.GetElapsedTime(0);
            if (renewed.Count >= sweepAt)
            {
                foreach (var (key, end) in renewed)
                    if (end <= now) renewed.Remove(key);
                sweepAt = Math.Max(FewEntries, 2 * renewed.Count);
            }
            var full = now + limit.Period;
            var used = renewed.GetValueOrDefault((limit, who), now);
            used = (used > now ? used : now) + TimeSpan.FromTicks((long)(limit.Period.Ticks * Math.Min(1, amount / limit.Most)));
            if (used <= full || evenBeyond) renewed[(limit, who)] = used;
            return used - full;
        }
    }
}
