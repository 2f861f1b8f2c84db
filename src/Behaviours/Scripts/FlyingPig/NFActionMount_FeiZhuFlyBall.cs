/*
 * Checks the distance to the target once a step, and the first time it is below the limit starts a
 * single tween to nothing.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shrinks the gift ball away as it reaches the winner.</summary>
[Needs("目标单位")]
public sealed class NFActionMount_FeiZhuFlyBall : UnitScript<NFRangeItem>
{
    const float Near = 3, ShrinkSeconds = .5f;

    protected override void Begin()
    {
        Transform.LocalScale = Vector3.One;
        Run(CheckTask());
    }

    IEnumerator CheckTask()
    {
        // A missing target only prolongs the wait.
        do yield return null;
        while (Need<NFUnitInfo>("目标单位") is not { } target || Vector2.Distance(target.heartPosition.XY(), unit.heart!.Position.XY()) >= Near);
        var shrinking = Transform.Tween(Prop.Scale, Vector3.Zero, ShrinkSeconds);
        // A tween that outlived this run would work against the full scale set by the next start.
        Life.OnEnd(() => shrinking.Stop());
    }
}
