namespace Keepfall.Game;

/// <summary>Data of an entity. It is pooled, so <see cref="Load"/> must reset whatever an earlier owner has left.</summary>
public abstract class TSComponent
{
    /// <summary>Null while it is pooled.</summary>
    public TSEntity? entity { get; private set; }

    /// <summary>The owner's place in the scene.</summary>
    protected internal Transform transform => entity!.Transform;

    public virtual void Load(TSEntity entity) => this.entity = entity;

    public virtual void Close() => entity = null;

    /// <summary>The owner's component of that type, if it is live.</summary>
    public T? GetEntityComponent<T>() where T : TSComponent => entity?.GetTsComponent<T>();
}
