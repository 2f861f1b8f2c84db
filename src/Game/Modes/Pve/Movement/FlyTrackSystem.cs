/*
 * Moves flights that no stop reason or buff holds, at the buffs' rate, and foretells places with
 * that same rate.
 */
using System.Numerics;

namespace Keepfall.Game;

public sealed class FlyTrackSystem : TSSystem<FlyTrackComponent>
{
    /// <summary>Where a monster or projectile will be in some seconds.</summary>
    public static Vector3 GetDelayTargetPos(FlyTrackComponent flight, float delayTime)
    {
        var body = flight.GetEntityComponent<BuffComponent>();
        // Without buffs the rate is 1: a straight flight at speed 4 is 2 units further after half
        // a second.
        return body?.CantMove == true ? flight.transform.Position : flight.PlaceIn(delayTime, body?.SpeedRate ?? 1).WithZ();
    }

    protected override void Update(FlyTrackComponent flight)
    {
        var body = flight.GetEntityComponent<BuffComponent>();
        if (flight.isMove && body?.CantMove != true) flight.Advance(body?.SpeedRate ?? 1);
    }
}
