/*
 * Gives each engine in the castle a task of its own, which shoots at random parts of the enemy's
 * castle until the engine is gone. Begin runs at the start and again with each Built event, since
 * a new castle has new units.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets a castle's engines of war shoot by themselves.</summary>
public sealed class DemoMachines : Component
{
    /// <summary>
    /// Found by the unit's name; a part without an entry here doesn't shoot.
    /// </summary>
    static readonly Dictionary<string, Machine> machines = new()
    {
        ["cannon"] = new("bomb", new(1, 1), 20, "cannon", 5, 1),
        ["ballista"] = new("arrow", new(.6f, .8f), 14, "arrow", 3.5f, 1),
        ["arrow-tower"] = new("arrow", new(.8f, 1.7f), 8, "arrow", 4, 4),
        ["catapult"] = new("fireball", new(.5f, 1.5f), 26, "throw", 6, 1),
    };

    sealed record Machine(string Shot, Vector2 Muzzle, float Harm, string Sound, float Pause, int Count);

    DemoFighter fighter = null!;

    protected override void OnStart()
    {
        fighter = Get<DemoFighter>()!;
        fighter.Castle.Built += Begin;
        // The castle's first Built can be over before anyone listens, so the first round is begun
        // by hand.
        Begin();
    }

    void Begin()
    {
        foreach (var unit in fighter.Castle.Units)
            if (machines.TryGetValue(unit.Name, out var machine)) this.StartQelTask(Work(unit, machine));
    }

    IEnumerator Work(NFHarmableUnit unit, Machine machine)
    {
        // A random start keeps engines of one kind from shooting all at once.
        yield return QelWaitTime.Wait(Rng.Range(.2f, machine.Pause));
        while (unit.IsLive())
        {
            // Engine and target are checked before each shot, as either may be gone after a wait.
            // An arrow-tower sends four arrows .28 seconds apart, each at a newly chosen part.
            for (var i = 0; i < machine.Count && unit.IsLive() && fighter.Enemy.Castle.AnyPart is { } aim; i++)
            {
                var muzzle = unit.Transform.PointToWorld(machine.Muzzle.WithZ());
                if (machine.Shot == "bomb") EffectManager.current!.CreateEffectNoRet("muzzle", muzzle, unit.Transform.Rotation);
                ZSoundTool.PlaySound(machine.Sound, ZSoundTool.SoundType.fight);
                fighter.Shoot(machine.Shot, muzzle.XY(), aim.heart!.Position.XY(), machine.Harm);
                yield return QelWaitTime.Wait(.28f);
            }
            yield return QelWaitTime.Wait(machine.Pause);
        }
    }
}
