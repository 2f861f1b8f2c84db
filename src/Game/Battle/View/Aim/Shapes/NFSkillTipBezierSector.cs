/*
 * Recomputes both arches into the scratch paths whenever the start or target moves, then lets
 * DrawFan fill the space between them.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A fan between two arches. Obstacles don't cut it off.</summary>
public sealed class NFSkillTipBezierSector(AssistData data, NFRole hero) : SkillTipShape(data, hero)
{
    const float Step = .05f;

    readonly AimArch[] edges = Array.ConvertAll(data.Edges(exactly: true), AimArch.Parse);
    readonly Vector2 usualTarget = hero.team!.other!.rolePosition.XY();

    protected override void Redraw()
    {
        // The second edge goes into Path0 and the first into Path1.
        edges[1].Path(StartPos, TargetPos, usualTarget, Step, Path0);
        edges[0].Path(StartPos, TargetPos, usualTarget, Step, Path1);
        DrawFan();
    }
}
