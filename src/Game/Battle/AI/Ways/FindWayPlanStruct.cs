using System.Numerics;

namespace Keepfall.Game;

/// <summary>A level piece of ground that units can stand on.</summary>
public sealed class FindWayPlanStruct(Area rect)
{
    /// <summary>How far below its top a unit still stands on it.</summary>
    const float Tolerance = .3f;

    public float PlanLeft => rect.X;

    public float PlanRight => rect.X + rect.Width;

    public float PlanTop => rect.Y + rect.Height;

    public float PlanDown => rect.Y;

    /// <summary>A platform for each stage; those that touch at about the same height are merged.</summary>
    public static FindWayPlanStruct[] GetFindWayPlanStructs(List<NFStage> stages, List<NFStage>? ignroeStages)
    {
        const float Gap = .01f, MinWidth = .1f;
        List<Area> platforms = [];
        foreach (var stage in stages)
        {
            if (!stage.IsLive() || !stage.Object.Active || !stage.canUsed || stage.standColls.Count == 0 || ignroeStages?.Contains(stage) == true) continue;
            var box = (stage.standColls.Find(static shape => shape.Object.Active) ?? stage.standColls[0]).Bounds;
            var joined = platforms.FindAll(other => MathF.Abs(other.Max.Y - box.Max.Y) < Tolerance && other.Max.X > box.X - Gap && other.X < box.Max.X + Gap);
            platforms.RemoveAll(joined.Contains);
            platforms.Add(joined.Aggregate(new Area(box.X, box.Max.Y - Tolerance, box.Width, Tolerance), static (all, other) => all.Union(other)));
        }
        return [.. platforms.Where(static area => area.Width >= MinWidth).Select(static area => new FindWayPlanStruct(area))];
    }

    /// <summary>Whether a place is above it.</summary>
    public bool StandUpPlane(Vector2 pos) => pos.X > PlanLeft && pos.X < PlanRight && pos.Y > PlanTop - Tolerance;

    /// <summary>The highest one under a place.</summary>
    public static FindWayPlanStruct? Under(Vector2 pos, IEnumerable<FindWayPlanStruct> plans) => plans.Where(plan => plan.StandUpPlane(pos)).MaxBy(static plan => plan.PlanTop);
}
