namespace Keepfall.Game;

/// <summary>Lets the hits on a monster's fight unit hurt the monster.</summary>
public sealed class HitSystem : TSSystem<HpComponent>
{
    protected override void Update(HpComponent health)
    {
        if (health.addEvent) return;
        health.addEvent = true;
        health.callback += _SetSpecialChange;
    }

    void _SetSpecialChange(NFHarmEvent harm, HpComponent health)
    {
        if (health.isDead) return;
        health.hp = MathF.Min(health.hp - harm.value, health.maxHp);
        if (harm.from?.info?.GetVal("depend", 0) is { } skill and not 0)
        {
            world.Find<EndTaskComponent>()?.AddSkillDamage(skill, harm.value);
            world.Find<WorldStatisticalComponent>()?.RecordSkillDamage(skill, harm.value);
        }
        foreach (var window in health.GetEntityComponent<SelfStatisticalComponent>()?.Windows ?? []) window.Add(harm.value);
        health.GetEntityComponent<BeatBackComponent>()?.CheckBeatBack(harm);
        if (health.GetEntityComponent<AnimationComponent>() is { hitName.Length: > 0 } animation) animation.SetData(new(AnimType.Hit, animation.hitName));
    }
}
