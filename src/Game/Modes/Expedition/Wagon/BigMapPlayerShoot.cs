using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Fires the wagon's shells in high arcs.</summary>
public sealed class BigMapPlayerShoot : Component
{
    /// <summary>Seconds of a flight, and how high it goes above the higher end.</summary>
    const float FlightTime = .6f, Rise = 90;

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
        for (var time = 0f; time < FlightTime; time += Time.Delta)
        {
            var part = time / FlightTime;
            shell.AnchoredPosition = target * part + new Vector2(0, (Rise + Math.Max(0, target.Y)) * 4 * part * (1 - part));
            yield return null;
        }
        bulletPool.Set(shell);
        ZSoundTool.PlaySound("1001_Hit", ZSoundTool.SoundType.fight);
        shakTrans?.StopTweens(complete: true);
        shakTrans?.Shake(Prop.Anchored, new Vector2(10), .5f);
        yield return Play(boomEffectPool, target);
    }

    static IEnumerator Play(GeneralPool<Particles> pool, Vector2 place)
    {
        var effect = pool.Get();
        effect.Transform.LocalPosition = place.WithZ();
        yield return new WaitSeconds(EffectTime);
        pool.Set(effect);
    }
}
