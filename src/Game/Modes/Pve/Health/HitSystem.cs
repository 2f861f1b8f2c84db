/*
 * Subscribes to the callback of each health component, so a hit is worked off when the unit
 * reports it, not in the update. The hit lowers hp, feeds the statistics and damage windows, and
 * may start a throw or a hit animation; DeadSystem acts on the emptied health.
 */
namespace Keepfall.Game;

/// <summary>Lets the hits on a monster's fight unit hurt the monster.</summary>
public sealed class HitSystem : TSSystem<HpComponent>
{
    protected override void Update(HpComponent health)
    {
        // Load clears the flag and Close the callback, so a reused component is subscribed again,
        // but just once.
        if (health.addEvent) return;
        health.addEvent = true;
        health.callback += _SetSpecialChange;
    }

    /// <summary>Counts the damage of the skill behind a hit.</summary>
    public static void CountSkill(TSWorld world, NFHarmEvent harm, float damage)
    {
        if (harm.from?.info?.GetVal("depend", 0) is not { } skill || skill == 0) return;
        world.Find<EndTaskComponent>()?.AddSkillDamage(skill, damage);
        world.Find<WorldStatisticalComponent>()?.RecordSkillDamage(skill, damage);
    }

    void _SetSpecialChange(NFHarmEvent harm, HpComponent health)
    {
        if (health.isDead) return;
        var damage = harm.Total;
        // A negative total heals, up to the full health: 95 of 100 with a total of -10 gives 100.
        health.hp = MathF.Min(health.hp - damage, health.maxHp);
        CountSkill(world, harm, damage);
        foreach (var window in health.GetEntityComponent<SelfStatisticalComponent>()?.Windows ?? []) window.Add(damage);
        health.GetEntityComponent<BeatBackComponent>()?.CheckBeatBack(harm);
        if (health.GetEntityComponent<AnimationComponent>() is { hitName.Length: > 0 } animation) animation.SetData(new(AnimType.Hit, animation.hitName));
    }
}
