namespace Keepfall.Engine;

/// <summary>What can be destroyed: scene objects and their components. A destroyed one counts as absent; ask <see cref="Life.Live{T}"/>.</summary>
public abstract class EngineObject
{
    static int lastId;

    /// <summary>Stays the same for the object's whole life and is never given again.</summary>
    public int Id { get; } = ++lastId;

    /// <summary>Set only while the tree is being copied: see <see cref="Copying"/>.</summary>
    internal EngineObject? Twin { get; set; }

    public bool Destroyed { get; private protected set; }
}
