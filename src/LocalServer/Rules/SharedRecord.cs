namespace Keepfall.LocalServer;

/// <summary>A state that belongs to no player, such as a guild's. It is saved like a <see cref="PlayerRecord"/>.</summary>
public abstract class SharedRecord : SavedRecord
{
    protected Realm Realm { get; private set; } = null!;

    /// <summary>Tells it from the others of its kind.</summary>
    protected int Number { get; private set; }

    internal void Open(Realm realm, int number, bool isNew)
    {
        (Realm, Number) = (realm, number);
        if (!isNew) Check();
        CatchUp();
    }
}
