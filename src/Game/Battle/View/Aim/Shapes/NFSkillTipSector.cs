/*
 * Lays two thrown arcs for the visible fan, then longer ones for the obstacle rays, which are cast
 * only when Penetration is above zero.
 */
using static Keepfall.Game.NFSkillTips;

namespace Keepfall.Game;

/// <summary>A fan between two thrown arcs.</summary>
public sealed class NFSkillTipSector(AssistData data, NFRole hero) : NFSkillTipBase(data, hero, data.Flag(STOPATROLE), data.Flag(STOPATSERVANT))
{
    const float RayLength = 50;

    readonly AimThrow[] edges = Array.ConvertAll(data.Edges(exactly: true), AimThrow.Parse);

    protected override void Draw()
    {
        LayEdges(GamePara.assistLength);
        DrawFan();
        if (Penetration <= 0) return;
        // Reuses Path0 and Path1, which DrawFan needed at the shorter length.
        LayEdges(RayLength);
        FollowFan();
    }

    void LayEdges(float length)
    {
        for (var i = 0; i < edges.Length; i++)
        {
            // Each edge applies its own segment's offsets.
            var (start, end) = Ends(edges[i].Segment);
            GetParabolicList(start, edges[i].Velocity(start, end), edges[i].Gravity, timeRate: 5, maxCount: 100, length, i == 0 ? Path0 : Path1);
        }
    }
}
