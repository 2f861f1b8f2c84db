namespace Keepfall.Game;

/// <summary>What conditions of a monster's attacks and calls need to know about the damage that it takes.</summary>
public sealed class SelfStatisticalComponent : TSComponent
{
    public readonly List<DamageWindow> Windows = [];

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        Windows.Clear();
    }
}
