namespace Keepfall.Game;

public sealed class CreateEffectSystem : TSSystem<CreateEffectComponent>
{
    protected override void Update(CreateEffectComponent effects)
    {
        if (effects.GetEntityComponent<HpComponent>() is { isDead: true }) return;
        var action = effects.GetEntityComponent<AnimationComponent>()?.selectAnimData.action;
        foreach (var data in effects.DataList)
            if (data.IsDue(action) && data.Show(world, effects.transform, effects.effectPoint) is { } staying) effects.ShowEffectList.Add(staying);
    }
}
