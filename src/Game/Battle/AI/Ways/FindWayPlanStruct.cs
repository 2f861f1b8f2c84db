using System.Numerics;

namespace Keepfall.Game;

/// <summary>A level piece of ground that units can stand on.</summary>
/// <param name="isSlot">It is not the ground itself but a box that stands on it, see <see cref="AIPlans.detailPlans"/>.</param>
public sealed class FindWayPlanStruct(Area rect, bool isSlot = false)
{
    /// <summary>Tops that differ by less are one level; a unit this far below a top still stands on it.</summary>
    public const float Tolerance = .3f;

    /// <summary>Edges this near to each other touch.</summary>
    public const float Seam = .01f;

    /// <summary>Index among the platforms of its side.</summary>
    public int ID { get; private init; }

    public Area PlanRect => rect;

    public float PlanLeft => rect.X;

    public float PlanRight => rect.X + rect.Width;

    public float PlanTop => rect.Y + rect.Height;

    public float PlanDown => rect.Y;

    public float Width => rect.Width;

    /// <summary>The y of a standing unit's feet.</summary>
    public float StandHeight => isSlot ? PlanDown : PlanTop;

    /// <summary>A platform for each stage; those that touch at about the same height are merged.</summary>
    public static FindWayPlanStruct[] GetFindWayPlanStructs(List<NFStage> stages, List<NFStage>? ignroeStages)
    {
        const float MinWidth = .1f;
        List<Area> platforms = [];
        foreach (var stage in stages)
        {
            if (!stage.IsLive() || !stage.Object.Active || !stage.canUsed || stage.standColls.Count == 0 || ignroeStages?.Contains(stage) == true) continue;
            var box = (stage.standColls.Find(static shape => shape.Object.Active) ?? stage.standColls[0]).Bounds;
            var merged = new Area(box.X, box.Max.Y - Tolerance, box.Width, Tolerance);
            for (var i = platforms.Count - 1; i >= 0; i--)
            {
                var other = platforms[i];
                if (MathF.Abs(other.Max.Y - box.Max.Y) >= Tolerance || other.Max.X <= box.X - Seam || other.X >= box.Max.X + Seam) continue;
                merged = merged.Union(other);
                platforms.RemoveAt(i);
            }
            platforms.Add(merged);
        }
        return [.. platforms.Where(static area => area.Width >= MinWidth).Select(static (area, index) => new FindWayPlanStruct(area) { ID = index })];
    }

    /// <summary>The highest platform under a position.</summary>
    public static FindWayPlanStruct? Under(Vector2 pos, IEnumerable<FindWayPlanStruct> plans) =>
        plans.Where(plan => plan.StandUpPlane(pos)).MaxBy(static plan => plan.PlanTop);

    /// <summary>Whether a position is above this platform.</summary>
    public bool StandUpPlane(Vector2 pos) => pos.X > PlanLeft && pos.X < PlanRight && pos.Y > PlanTop - Tolerance;

    /// <summary>Whether x lies within the platform, edges included.</summary>
    public bool Spans(float x) => x >= PlanLeft && x <= PlanRight;
}
