namespace Keepfall.Game;

/// <summary>An item of a list that is used again and again.</summary>
public abstract class JPoolBase : Component
{
    /// <summary>It is about to be used.</summary>
    public virtual void Init() { }

    /// <summary>It isn't needed any more.</summary>
    public virtual void Clear() { }
}
