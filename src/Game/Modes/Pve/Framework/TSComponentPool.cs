namespace Keepfall.Game;

/// <summary>Keeps the components that no entity has, by type.</summary>
public sealed class TSComponentPool : PoolBase<TSComponent>
{
    protected override object RecycleComponent(TSComponent component)
    {
        component.Close();
        return component.GetType();
    }

    protected override TC? CreateComponent<TC>(ReadOnlySpan<object> datas) where TC : class => Activator.CreateInstance<TC>();
}
