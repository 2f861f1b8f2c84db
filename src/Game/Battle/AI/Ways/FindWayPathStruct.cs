using System.Numerics;

namespace Keepfall.Game;

/// <summary>A path over platforms, in the order in which a unit passes them.</summary>
public sealed class FindWayPathStruct(IReadOnlyList<FindWayPlanStruct> plans, IReadOnlyList<FindWayRelationStruct> relations)
{
    const int MostPaths = 1000;

    /// <summary>How far inside the outermost edge one is taken to stand who is beyond it.</summary>
    const float Inside = .05f;

    public IReadOnlyList<FindWayPlanStruct> findWayPlanStructs => plans;

    public FindWayRelationStruct? GetRelation(FindWayPlanStruct from, FindWayPlanStruct to) =>
        relations.FirstOrDefault(relation => relation.FromPlan == from && relation.ToPlan == to);

    /// <summary>All paths with so many changes of platform, the shortest first. None passes a platform twice.</summary>
    public static List<FindWayPathStruct> GetFindWayPathStructs(IReadOnlyList<FindWayRelationStruct> relations, IReadOnlyList<FindWayPlanStruct> plans, int checkDeep)
    {
        List<FindWayPathStruct> all = [], last = [.. plans.Select(plan => new FindWayPathStruct([plan], relations))];
        for (var changes = 0; changes < checkDeep && all.Count < MostPaths; changes++)
        {
            last = [.. from path in last from relation in relations
                where relation.FromPlan == path.findWayPlanStructs[^1] && !path.findWayPlanStructs.Contains(relation.ToPlan)
                select new FindWayPathStruct([.. path.findWayPlanStructs, relation.ToPlan], relations)];
            all.AddRange(last);
        }
        return all;
    }

    /// <summary>Only the shortest path from each platform to each other.</summary>
    public static List<FindWayPathStruct> GetSimpleFindWayPathStructs(IEnumerable<FindWayPathStruct> paths) =>
        [.. paths.GroupBy(static path => (path.findWayPlanStructs[0], path.findWayPlanStructs[^1])).Select(static same => same.MinBy(static path => path.findWayPlanStructs.Count)!)];

    /// <summary>The first path from the platform under one place to that under the other.</summary>
    public static FindWayPathStruct? SearchPath(Vector2 startPos, Vector2 targetPos, IEnumerable<FindWayPathStruct> paths, IReadOnlyList<FindWayPlanStruct> plans)
    {
        if (FindWayPlanStruct.Under(startPos, plans) is not { } start || FindWayPlanStruct.Under(targetPos, plans) is not { } target) return null;
        return start == target ? new([start], []) : paths.FirstOrDefault(path => path.findWayPlanStructs[0] == start && path.findWayPlanStructs[^1] == target);
    }

    /// <summary>All platforms that can be reached, with the one to begin with; null in the air beside them all.</summary>
    public static HashSet<FindWayPlanStruct>? SearchCanMovePlan(Vector2 startPos, IEnumerable<FindWayPathStruct> paths, IReadOnlyList<FindWayPlanStruct> plans)
    {
        if (plans.Count == 0) return null;
        startPos.X = Math.Clamp(startPos.X, plans.Min(static plan => plan.PlanLeft) + Inside, plans.Max(static plan => plan.PlanRight) - Inside);
        return FindWayPlanStruct.Under(startPos, plans) is { } start ? [.. paths.Where(path => path.findWayPlanStructs[0] == start).Select(static path => path.findWayPlanStructs[^1]), start] : null;
    }
}
