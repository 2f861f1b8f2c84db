using System.Numerics;

namespace Keepfall.Game;

/// <summary>An arch for each segment, cut off at the usual length of previews but not at obstacles.</summary>
public sealed class NFSkillTipBezier(AssistData data, NFRole hero) : SkillTipShape(data, hero)
{
    readonly AimArch[] arches = Array.ConvertAll(data.Segments, AimArch.Parse);
    readonly Vector2 usualTarget = hero.team!.other!.rolePosition.XY();

    protected override void Redraw()
    {
        for (var i = 0; i < arches.Length; i++)
            DrawLine(i, arches[i].Path(StartPos, TargetPos, usualTarget, step: .01f, Path0), arches[i].Segment, startWidth: 1, endWidth: .2f);
    }
}
