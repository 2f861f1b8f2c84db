using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Plays a hero: walks a little, jumps at times, shoots at the other side.</summary>
public sealed class DemoMind : Component
{
    DemoFighter fighter = null!;

    protected override void OnEnable()
    {
        fighter = Get<DemoFighter>()!;
        if (fighter.Hero.IsLive()) this.StartQelTask(Play());
    }

    protected override void OnStart() => this.StartQelTask(Play());

    protected override void OnDisable() => fighter.Hero.Live()?.Walk(0);

    IEnumerator Play()
    {
        while (true)
        {
            fighter.Target = ChooseTarget();
            fighter.Attack();
            yield return QelWaitTime.Wait(Rng.Range(.9f, 1.4f));
            switch (Rng.Range(0, 5))
            {
                case 0:
                    fighter.Hero.Jump();
                    break;
                case 1 or 2:
                    // Back to where he began, more or less.
                    fighter.Hero.Walk(MathF.Sign(fighter.Castle.HeroPlace.X + Rng.Range(-2f, 2f) - fighter.Hero.Place.X));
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
        var parts = enemy.Castle.Units.ToArray();
        return parts.Length > 0 ? parts[Rng.Range(0, parts.Length)].heart!.Position.XY() : enemy.Castle.HeroPlace.XY();
    }
}
