/*
 * Listens to the creator's harm events and, with a least interval between them, starts a wisp at
 * his heart position. MoveTask then steers the wisp to the companion, shrinks it and stops it.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Sends the effect "gethit" from the companion's creator to the companion whenever he is hurt.</summary>
public sealed class NFActionMount_10013GetHit : UnitScript<NFRangeItem>
{
    const float LeastInterval = .5f, TopSpeed = 10, LingerSeconds = .5f;

    /// <summary>Plays "gulp" when an effect arrives.</summary>
    public StateAnimator? animator;

    float lastTime;

    protected override void Begin()
    {
        if (unit.creater?.unit.Live() is not NFHarmableUnit creatorUnit) return;
        While(creatorUnit, () => creatorUnit.OnHarm += Creator_OnHarm, () => creatorUnit.OnHarm -= Creator_OnHarm);
    }

    void Creator_OnHarm(NFHarmEvent harm)
    {
        // Harm of zero or less doesn't restart the interval. Hits at 1, 1.3 and 1.6 seconds give
        // wisps at 1 and 1.6.
        if (harm.value <= 0 || QelFixedUpdateManager.time - lastTime <= LeastInterval) return;
        lastTime = QelFixedUpdateManager.time;
        if (Links.Play(EffectNamed("gethit"), unit.creater!.heartPosition) is { } wisp) wisp.Life.RunFrames(NFFight.current!, MoveTask(wisp, unit.GetInfo()!));
    }

    IEnumerator MoveTask(FightEffect fe, NFUnitInfo selfInfo)
    {
        var (place, velocity, acceleration) = (fe.Transform, Vector3.Zero, 4f);
        while (Vector3.Distance(place.Position, selfInfo.heartPosition) > 1)
        {
            yield return null;
            place.Position += velocity * Time.Delta;
            velocity += (selfInfo.heartPosition - place.Position).Unit() * acceleration * Time.Delta;
            // The pull grows with time, so that the wisp bends ever harder towards a moving
            // companion: a frame of .1 seconds raises it from 4 to 5.2.
            acceleration *= 1 + 3 * Time.Delta;
            if (velocity.Length() > TopSpeed) velocity = velocity.Unit() * TopSpeed;
        }
        place.Position = selfInfo.heartPosition;
        // If the companion is destroyed on the way, the wisp still arrives and fades, but nothing
        // gulps.
        if (!selfInfo.destroyed) animator?.Fire("gulp");
        for (var left = LingerSeconds; left > 0; left -= Time.Delta)
        {
            // Shrinks evenly: with .25 seconds left the scale is one half.
            place.LocalScale = new(left / LingerSeconds);
            yield return null;
        }
        // Full size is restored before the stop, so that the shrinking doesn't stay on the object.
        place.LocalScale = Vector3.One;
        fe.MyStop();
    }
}
