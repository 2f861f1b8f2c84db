using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A projectile that is shot down or knocked away tumbles out of the picture.</summary>
public sealed class NFActionMount_DefaultArrowDestory : NFDestoryAnim<NFArrow>
{
    /// <summary>The highest speed along each axis with which it is thrown off.</summary>
    public float defaultSpeed = 15;

    public bool dontSetRotate;

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        var fly = e is not null && (e.from is NFArrowInfo && e.from != e.target || e.tags.HasTag("怼飞"));
        if (fly && HasUnit && unit.hp <= 0)
        {
            HoldDuring(Tumble());
            return;
        }
        State = DestroyState.Over;
        HiddenSelf();
    }

    IEnumerator Tumble()
    {
        var random = new Random(unit.id);
        var velocity = new Vector3(SpeedOnAxis(), SpeedOnAxis(), 0);
        var flight = new Tumbling(unit, velocity, random, spins: !dontSetRotate);
        for (var left = Tumbling.Seconds; left > 0; left -= Time.Delta)
        {
            flight.Step(unit.heart!.Position);
            yield return null;
        }

        float SpeedOnAxis() => float.Lerp(-defaultSpeed, defaultSpeed, random.NextSingle());
    }
}
