using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Plays a hero: walks a little, jumps at times, shoots at the other side.</summary>
public sealed class DemoMind : Component
{
    const float AimTime = .8f;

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
            // Back to where he began, more or less.
            var home = fighter.Castle.HeroPlace;
            switch (Rng.Range(0, 5))
            {
                case 0:
                case > 2 when fighter.Hero.Place.Y < home.Y - 1.5f:
                    fighter.Hero.Jump();
                    break;
                case 1 or 2:
                    fighter.Hero.Walk(MathF.Sign(home.X + Rng.Range(-1.3f, 1.3f) - fighter.Hero.Place.X));
                    yield return QelWaitTime.Wait(Rng.Range(.2f, .4f));
                    fighter.Hero.Walk(0);
                    break;
            }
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
