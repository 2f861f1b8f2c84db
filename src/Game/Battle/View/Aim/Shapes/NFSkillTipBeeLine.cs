/*
 * Aims one ray per segment from its start towards its end, turned by the segment's own angle, and
 * draws it up to where FollowRay stops it.
 */
using System.Numerics;
using static Keepfall.Game.NFSkillTips;

namespace Keepfall.Game;

/// <summary>A straight line for each segment.</summary>
public sealed class NFSkillTipBeeLine(AssistData data, NFRole hero) : NFSkillTipBase(data, hero, data.Flag(STOPATROLE, true), data.Flag(STOPATSERVANT))
{
    readonly AssistData[] segments = data.Segments;

    protected override Color Tint => Color.White;

    protected override void Draw()
    {
        for (var i = 0; i < segments.Length; i++)
        {
            var (start, end) = FixedEnds(segments[i]);
            var direction = (end - start).Unit().Rotate(segments[i].Tag(ANGEL), Vector3.UnitZ);
            // STOPATTARGET wins over REACH; null leaves the ray without an end of its own.
            float? length = Data.Flag(STOPATTARGET) ? Vector2.Distance(start, end) : Data.Tag(REACH) is > 0 and var reach ? reach : null;
            Path0.Clear();
            Path0.Add(start.WithZ());
            // Null comes back only when nothing stopped an endless ray, so the line is then drawn
            // 45 units long.
            Path0.Add(FollowRay(start, direction, Math.Max(0, Data.Tag(CIRCLECHECKPENETRATE)), length) ?? (start + direction * Reach).WithZ());
            DrawLine(i, Path0, Data);
        }
    }
}
