using System.Numerics;
using static Keepfall.Game.NFSkillTips;

namespace Keepfall.Game;

/// <summary>A segment that describes an arch. Field: its height.</summary>
readonly record struct AimArch(AssistData Segment, float Height)
{
    public static AimArch Parse(AssistData segment) => new(segment, segment.Number(0));

    /// <param name="usualTarget">Where an arch that scales with the distance has its configured height.</param>
    public List<Vector3> Path(Vector2 start, Vector2 end, Vector2 usualTarget, float step, List<Vector3> path)
    {
        var scale = Segment.Flag(SPECIALBEZIER) && usualTarget != start ? Vector2.Distance(start, end) / Vector2.Distance(start, usualTarget) : 1;
        return GetBezierList(start, end, Height * scale, step, path);
    }
}
