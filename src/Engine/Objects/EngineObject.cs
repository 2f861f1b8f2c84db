namespace Keepfall.Engine;

/// <summary>Base of scene objects and components. Treat a destroyed one as null, with <see cref="Life.Live{T}"/>.</summary>
public abstract class EngineObject
{
    static int lastId;

    /// <summary>Unique, and never reused.</summary>
    public int Id { get; } = ++lastId;

    /// <summary>This object's copy while <see cref="Copying"/> is at work; otherwise null.</summary>
    internal EngineObject? Twin { get; set; }

    public bool Destroyed { get; private protected set; }
}
