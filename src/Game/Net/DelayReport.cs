/*
 * Gathers entries until Send turns them into one event and empties the list, so that each summary
 * covers only what was added since the last.
 */
namespace Keepfall.Game;

/// <summary>Collects response times and sends a summary to analytics.</summary>
sealed class DelayReport
{
    readonly List<(float Milliseconds, string Method)> costList = [];

    public void Add(float milliseconds, string method) => costList.Add((milliseconds, method));

    public void Send()
    {
        // Average would throw on an empty list.
        if (costList.Count == 0) return;
        var slowest = costList.MaxBy(cost => cost.Milliseconds);
        // Most entries, not slowest: with A 90, B 20 and B 30, max_method is A, but
        // max_count_method is B with max_count 2.
        var most = costList.GroupBy(cost => cost.Method).MaxBy(group => group.Count())!;
        ZLog.LogEvent("protocol_delay", new()
        {
            ["max_delay"] = slowest.Milliseconds,
            ["max_method"] = slowest.Method,
            ["avg_delay"] = costList.Average(cost => cost.Milliseconds),
            ["sum_count"] = costList.Count,
            ["max_count"] = most.Count(),
            ["max_count_method"] = most.Key,
        });
        costList.Clear();
    }
}
