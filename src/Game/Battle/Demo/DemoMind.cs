using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Plays a hero: walks a little, jumps at times, shoots at the other side.</summary>
public sealed class DemoMind : Component
{
    const float AimTime = .8f;

    /// <summary>No farther than this from where he began, more or less.</summary>
    const float Range = .8f;

    DemoFighter fighter = null!;

    /// <summary>Shown while he aims.</summary>
    public SceneObject? Aim { get; set; }

    protected override void OnEnable()
    {
        fighter = Get<DemoFighter>()!;
        if (fighter.Hero.IsLive()) this.StartQelTask(Play());
    }

    protected override void OnStart() => this.StartQelTask(Play());

    protected override void OnDisable()
    {
        fighter.Hero.Live()?.Walk(0);
        if (Aim.Live() is { } aim) aim.Active = false;
    }

    IEnumerator Play()
    {
        while (true)
        {
            if (!fighter.Hero.Alive)
            {
                yield return null;
                continue;
            }
            fighter.Target = ChooseTarget();
            if (Aim is not null) Aim.Active = true;
            yield return QelWaitTime.Wait(AimTime);
            fighter.Attack();
            yield return QelWaitTime.Wait(.4f);
            if (Aim is not null) Aim.Active = false;
            var (hero, home) = (fighter.Hero, fighter.Castle.HeroPlace.XY());
            var away = home - hero.Place;
            if (MathF.Abs(away.X) > Range || Rng.Range(0, 3) == 0)
            {
                hero.Walk(MathF.Sign(away.X));
                yield return QelWaitTime.Wait(Math.Clamp(MathF.Abs(away.X) / DemoHero.WalkSpeed, .12f, .6f));
                hero.Walk(0);
            }
            // Up again when he has fallen off, and now and then for joy.
            if (away.Y > 1 || Rng.Range(0, 4) == 0) hero.Jump();
            yield return QelWaitTime.Wait(.2f);
        }
    }

    Vector2 ChooseTarget()
    {
        var enemy = fighter.Enemy;
        if (Rng.Range(0, 3) > 0 && enemy.Hero.Live() is { Alive: true } hero) return hero.Role.heart!.Position.XY();
        return enemy.Castle.AnyPart?.heart!.Position.XY() ?? enemy.Castle.HeroPlace.XY();
    }
}
