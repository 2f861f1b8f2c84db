using static Keepfall.Game.NFSkillTips;

namespace Keepfall.Game;

/// <summary>A thrown arc for each segment. Fields: speed, gravity.</summary>
public sealed class NFSkillTipCurve(AssistData data, NFRole hero) : NFSkillTipBase(data, hero, data.Flag(STOPATROLE, true), data.Flag(STOPATSERVANT))
{
    readonly AimThrow[] throws = Array.ConvertAll(data.Segments, AimThrow.Parse);

    protected override Color Tint => Color.White;

    protected override bool Pulses => !Data.Flag(IGNOREALLHARM);

    protected override void Draw()
    {
        for (var i = 0; i < throws.Length; i++)
        {
            var arc = throws[i];
            var (start, end) = FixedEnds(arc.Segment);
            var apex = arc.Segment.Tag(HEIGHT);
            var velocity = apex > 0 ? MathTool.ParabolicInitialVelocityWithHeight(start, end, arc.Gravity, apex) : arc.Velocity(start, end);
            // A projectile feels gravity before its first move, the sampled arc after it.
            velocity.Y -= arc.Gravity * StepTime;
            FollowPath(GetParabolicList(start, velocity, arc.Gravity, timeRate: 1, maxCount: 200, Reach, Path0));
            DrawLine(i, Path0, arc.Segment);
        }
    }
}
