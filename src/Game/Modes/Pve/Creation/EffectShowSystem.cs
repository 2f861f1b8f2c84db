namespace Keepfall.Game;

/// <summary>Takes effects away when their time is up.</summary>
public sealed class EffectShowSystem : TSSystem<EffectInfoComponent>
{
    protected override void Update(EffectInfoComponent effect)
    {
        if (effect.showTime > 0 && (effect.showTime -= TSWorld.baseUpdateTime) <= 0) world.RemoveEntity(effect.entity!);
    }
}
