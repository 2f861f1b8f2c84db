/*
 * Polls the unit's Asked value and throws the enemy along a parabola to the Target read at that
 * moment, clearing Asked once it has landed. Gravity is off and impulses are ignored in flight, as
 * the path is computed here.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Throws an enemy back to where its trees want it, whenever they ask.</summary>
[Needs(Asked, Target)]
public sealed class PVEEnemyJumpBack : StageEnemyScript
{
    const string Asked = "跳回", Target = "跳回位置";

    /// <summary>Seconds in the air, and the acceleration there.</summary>
    const float FlightTime = .5f, Gravity = -60;

    Routine? waiting;

    protected override void Begin() => Act(ref waiting, Wait());

    IEnumerator Wait()
    {
        while (true)
        {
            yield return null;
            if (!Need<bool>(Asked)) continue;
            yield return Fly(Need<Vector3>(Target));
            unit.SetP(Asked, false);
        }
    }

    IEnumerator Fly(Vector3 target)
    {
        var start = Place;
        motion?.SetUseGravity(false);
        var release = Override(unit, IGNOREIMPLUSE, true);
        for (var elapsed = 0f; elapsed < FlightTime; elapsed += Time.Delta)
        {
            // Zero at both ends and highest halfway: at .25 seconds it is -30 * .25 * -.25 = 1.875
            // above the straight line.
            var height = Gravity / 2 * elapsed * (elapsed - FlightTime);
            Place = Vector3.Lerp(start, target, elapsed / FlightTime).AddY(height);
            yield return null;
        }
        release();
        Place = target;
        motion?.SetUseGravity(true);
    }
}
