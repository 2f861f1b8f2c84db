/*
 * Starts the effects of a monster or projectile that are due, and records those that stay so that
 * ClearEffect can remove them.
 */
namespace Keepfall.Game;

public sealed class CreateEffectSystem : TSSystem<CreateEffectComponent>
{
    protected override void Update(CreateEffectComponent effects)
    {
        // Without an HpComponent the owner counts as living.
        var isDead = effects.GetEntityComponent<HpComponent>() is { isDead: true };
        var action = effects.GetEntityComponent<AnimationComponent>()?.selectAnimData.action;
        foreach (var data in effects.DataList)
            if (data.IsDue(isDead, action) && data.Show(world, effects.transform, effects.effectPoint) is { } staying) effects.ShowEffectList.Add(staying);
    }
}
