namespace Keepfall.Game;

/// <summary>Base of scene scripts.</summary>
public abstract class QelComponent : Component
{
    /// <summary>The component of that class on the same object.</summary>
    public T? GetCom<T>() where T : class => Get<T>();
}
