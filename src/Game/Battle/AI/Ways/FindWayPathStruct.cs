using System.Numerics;

namespace Keepfall.Game;

/// <summary>A path over platforms, and the breadth-first searches that find one. Connections are computed as the search reaches them.</summary>
public sealed class FindWayPathStruct
{
    /// <summary>Default upper limit of platform changes.</summary>
    public const int DefaultDepth = 4;

    /// <summary>A search that starts beyond the outermost edge starts this far inside it instead.</summary>
    const float Inside = .05f;

    FindWayPathStruct(FindWayPlanStruct start, List<FindWayRelationStruct> steps)
    {
        findWayRelationStructs = steps;
        findWayPlanStructs = [start, .. steps.Select(static step => step.ToPlan)];
    }

    /// <summary>In the order in which a unit passes them.</summary>
    public IReadOnlyList<FindWayPlanStruct> findWayPlanStructs { get; }

    /// <summary>The connection from each platform to the next.</summary>
    public IReadOnlyList<FindWayRelationStruct> findWayRelationStructs { get; }

    /// <summary>The path with the fewest changes from the platform under one place to that under the other; null when there is none.</summary>
    public static FindWayPathStruct? SearchPath(Vector2 startPos, Vector2 targetPos, FindWayPlanStruct[] plans, Mobility unit, int checkDeep = DefaultDepth)
    {
        if (FindWayPlanStruct.Under(startPos, plans) is not { } start || FindWayPlanStruct.Under(targetPos, plans) is not { } target) return null;
        var arrivals = Explore(start, target, plans, unit, checkDeep);
        if (!arrivals.TryGetValue(target, out var step)) return null;
        List<FindWayRelationStruct> steps = [];
        for (; step is not null; step = arrivals[step.FromPlan]) steps.Insert(0, step);
        return new(start, steps);
    }

    /// <summary>All platforms that can be reached, the one under the start first; none when no platform is under it.</summary>
    public static List<FindWayPlanStruct> SearchCanMovePlan(Vector2 startPos, FindWayPlanStruct[] plans, Mobility unit, int checkDeep = DefaultDepth)
    {
        if (plans.Length == 0) return [];
        startPos.X = MathF.Min(MathF.Max(startPos.X, plans.Min(static plan => plan.PlanLeft) + Inside), plans.Max(static plan => plan.PlanRight) - Inside);
        return FindWayPlanStruct.Under(startPos, plans) is { } start ? [.. Explore(start, null, plans, unit, checkDeep).Keys] : [];
    }

    public override string ToString() => string.Concat(findWayPlanStructs.Select(static plan => $"{plan.ID}->"));

    /// <summary>Each platform reached, with the last step to it. Stops at the target.</summary>
    static OrderedDictionary<FindWayPlanStruct, FindWayRelationStruct?> Explore(
        FindWayPlanStruct start, FindWayPlanStruct? target, FindWayPlanStruct[] plans, Mobility unit, int checkDeep)
    {
        OrderedDictionary<FindWayPlanStruct, FindWayRelationStruct?> arrivals = new() { [start] = null };
        var open = plans.Where(plan => plan != start).ToList();
        for (int depth = 0, visited = 0; depth < checkDeep && start != target; depth++)
        {
            for (var layerEnd = arrivals.Count; visited < layerEnd; visited++)
            {
                var from = arrivals.GetAt(visited).Key;
                for (var i = 0; i < open.Count; i++)
                {
                    if (FindWayRelationStruct.Between(from, open[i], unit, plans) is not { } step) continue;
                    arrivals[step.ToPlan] = step;
                    if (step.ToPlan == target) return arrivals;
                    open.RemoveAt(i--);
                }
            }
        }
        return arrivals;
    }
}
