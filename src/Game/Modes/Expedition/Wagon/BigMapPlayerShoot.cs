using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Fires the wagon's shells in high arcs.</summary>
public sealed class BigMapPlayerShoot : Component
{
    /// <summary>Gravity and launch speed, in units of <see cref="Unit"/> canvas units, at <see cref="Pace"/> times the clock.</summary>
    const float G = .45f, S = .8f;

    const float Unit = 200, Pace = 7;

    /// <summary>How near a falling shell hits, its longest flight, and how fast it turns along its path, in degrees a second.</summary>
    const float HitRange = .1f, LongestFlight = 35, TurnSpeed = 600;

    /// <summary>Seconds until an effect is used again.</summary>
    const float EffectTime = .7f;

    public UiRect bulletTemp = null!;

    GeneralPool<UiRect> bulletPool = null!;
    GeneralPool<Particles> fireEffectPool = null!, boomEffectPool = null!;

    /// <param name="aside">The offset from the target.</param>
    /// <param name="shakTrans">Shakes when it is hit.</param>
    public Routine Shoot(Vector3 worldPos, Vector2 aside, UiRect? shakTrans) =>
        StartRoutine(BulletMove(Object.Rect.PointFromWorld(worldPos).XY() + aside, shakTrans));

    protected override void OnWake()
    {
        bulletPool = new(() => bulletTemp.Copy(Object), Show, Hide);
        fireEffectPool = new(() => ZResTool.ShowEffect("JS_02010_show", Object)!, Show, Hide);
        boomEffectPool = new(() => ZResTool.ShowEffect("JS_02010_hit", Object)!, Show, Hide);
    }

    static T Show<T>(T used) where T : Component
    {
        used.Object.Active = true;
        return used;
    }

    static T Hide<T>(T used) where T : Component
    {
        used.Object.Active = false;
        return used;
    }

    IEnumerator BulletMove(Vector2 target, UiRect? shakTrans)
    {
        StartRoutine(Play(fireEffectPool, default));
        var shell = bulletPool.Get();
        var aim = target / Unit;
        var speed = MathTool.ParabolicInitSpeed(default, aim, G, S, high: true);
        var place = Vector2.Zero;
        shell.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(speed.Y, speed.X)));
        for (var time = 0f; time < LongestFlight && IsFlying(time); time += Pace * Time.Delta)
        {
            var next = speed * time - new Vector2(0, G * time * time / 2);
            if (next != place)
            {
                var turn = Angles.Shortest(shell.LocalAngles.Z, float.RadiansToDegrees(MathF.Atan2(next.Y - place.Y, next.X - place.X)));
                shell.LocalAngles += new Vector3(0, 0, Math.Clamp(turn, -TurnSpeed * Time.Delta, TurnSpeed * Time.Delta));
            }
            place = next;
            shell.AnchoredPosition = place * Unit;
            yield return null;
        }
        bulletPool.Set(shell);
        ZSoundTool.PlaySound("1001_Hit", ZSoundTool.SoundType.fight);
        shakTrans?.StopTweens(complete: true);
        shakTrans?.Shake(Prop.Anchored, new Vector2(10), .5f);
        yield return Play(boomEffectPool, place * Unit);

        // It rises, or falls and hasn't hit yet. A frame may carry it past the target.
        bool IsFlying(float time) => speed.Y >= G * time || place.Y > aim.Y && Vector2.Distance(place, aim) >= HitRange;
    }

    static IEnumerator Play(GeneralPool<Particles> pool, Vector2 place)
    {
        var effect = pool.Get();
        effect.Transform.LocalPosition = place.WithZ();
        yield return new WaitSeconds(EffectTime);
        pool.Set(effect);
    }
}
