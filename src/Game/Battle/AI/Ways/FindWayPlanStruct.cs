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

    /// <summary>Whether a place is above it.</summary>
    public bool StandUpPlane(Vector2 pos) => pos.X > PlanLeft && pos.X < PlanRight && pos.Y > PlanTop - Tolerance;

    /// <summary>The highest one under a place.</summary>
    public static FindWayPlanStruct? Under(Vector2 pos, IEnumerable<FindWayPlanStruct> plans) => plans.Where(plan => plan.StandUpPlane(pos)).MaxBy(static plan => plan.PlanTop);
}
