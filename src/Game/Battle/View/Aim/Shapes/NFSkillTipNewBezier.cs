using static Keepfall.Game.NFSkillTips;

namespace Keepfall.Game;

/// <summary>A curve for each segment (see <see cref="AimCurve.Parse"/>), which runs on past the aimed point.</summary>
public sealed class NFSkillTipNewBezier(AssistData data, NFRole hero) : NFSkillTipBase(data, hero, data.Flag(STOPATROLE, true), stopAtServant: false)
{
    readonly AssistData[] segments = data.Segments;
    readonly AimCurve[] curves = Array.ConvertAll(data.Segments, AimCurve.Parse);

    protected override void Draw()
    {
        for (var i = 0; i < segments.Length; i++)
        {
            var (start, end) = Ends(segments[i]);
            FollowPath(GetNewBezierList(start, end, curves[i], deltaTime: .02f, Reach, stopAtEnd: false, Path0));
            DrawLine(i, Path0, Data);
        }
    }
}
