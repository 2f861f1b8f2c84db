namespace Keepfall.Game;

/// <summary>A pooled list item.</summary>
public abstract class JPoolBase : Component
{
    /// <summary>Hook for when it is taken from the pool.</summary>
    public virtual void Init() { }

    /// <summary>Hook for when it is returned to the pool.</summary>
    public virtual void Clear() { }
}
