/*
 * Draws a fan between two curves and, if the skill penetrates, follows rays blended from the same
 * curves to find where obstacles stop them.
 */
using System.Numerics;
using static Keepfall.Game.NFSkillTips;

namespace Keepfall.Game;

/// <summary>A fan between two curves (see <see cref="AimCurve.Parse"/>).</summary>
public sealed class NFSkillTipNewBezierSector(AssistData data, NFRole hero) : NFSkillTipBase(data, hero, stopAtRole: false, stopAtServant: false)
{
    const float FanLength = 30, RayLength = 100;

    readonly (AimCurve Curve, float Raise)[] edges = Array.ConvertAll(data.Edges(exactly: false), static edge => (AimCurve.Parse(edge), edge.Tag(ENDOFFSETY)));

    protected override void Draw()
    {
        LayEdges(FanLength);
        DrawFan();
        if (Penetration <= 0) return;
        // Overwrites the scratch paths with longer ones, so the fan must be drawn before this.
        LayEdges(RayLength);
        FollowFan();
    }

    void LayEdges(float length)
    {
        // The raise lifts only an edge's end; both start at StartPos.
        for (var i = 0; i < edges.Length; i++)
            GetNewBezierList(
                StartPos, TargetPos + new Vector2(0, edges[i].Raise), edges[i].Curve, deltaTime: .02f, length, stopAtEnd: true, i == 0 ? Path0 : Path1);
    }
}
