using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Flies straight at a point when its trees give the sign, and from then on swings out and back through it.</summary>
[Needs(Sign, Target)]
public sealed class PVEEnemyBobFly : StageEnemyScript
{
    const string Sign = "中断", Target = "敌人位置";

    /// <summary>It has passed the point within this distance.</summary>
    const float Near = 3.2f;

    /// <summary>World units a second.</summary>
    public float speed = 8;

    Routine? flight;

    protected override void Begin() => Act(ref flight, Fly());

    IEnumerator Fly()
    {
        var (swing, turnTime) = (Rng.Range(20f, 70f), Rng.Range(.35f, 1f));
        while (!Need<bool>(Sign)) yield return null;
        var target = Need<Vector3>(Target);
        var aim = (target - Place).Unit();
        var heading = aim;
        var passed = false;
        var time = 0f;
        while (true)
        {
            yield return null;
            time += Time.Delta;
            var near = Vector3.Distance(Place, target) < Near;
            passed |= near;
            if (passed && !near && Place.X != target.X)
            {
                target = Need<Vector3>(Target);
                aim = (target - Place).Unit();
                heading = aim.Rotate(-swing, Vector3.UnitZ);
                time = 0;
            }
            if (time < turnTime) heading = Arcs.Slerp(heading, aim, time / turnTime);
            Place += speed * Time.Delta * heading;
        }
    }
}
