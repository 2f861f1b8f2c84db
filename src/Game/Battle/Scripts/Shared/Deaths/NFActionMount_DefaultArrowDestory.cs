using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A projectile that is shot down or knocked away tumbles out of the picture.</summary>
public sealed class NFActionMount_DefaultArrowDestory : NFDestoryAnim<NFArrow>
{
    const float Seconds = 5, Gravity = 16, DegreesPerSecond = 1300;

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
        var (body, heart) = (unit.Transform, unit.heart!);
        Vector3 velocity;
        float spin;
        // Visuals must not draw from the fight's random generator.
        using (Rng.From(Random.Shared))
        {
            velocity = new Vector3(Rng.Range(-1f, 1f), Rng.Range(-1f, 1f), 0) * defaultSpeed;
            spin = dontSetRotate ? 0 : MathF.CopySign(Rng.Range(.5f, 1.1f) * DegreesPerSecond, velocity.X);
        }
        for (var left = Seconds; left > 0; left -= Time.Delta)
        {
            velocity.Y -= Gravity * Time.Delta;
            var pivot = heart.Position + velocity * Time.Delta;
            body.TurnInWorld(new(0, 0, spin * Time.Delta));
            body.Position += pivot - heart.Position;
            yield return null;
        }
    }
}
