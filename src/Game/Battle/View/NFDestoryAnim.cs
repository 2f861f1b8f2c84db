namespace Keepfall.Game;

/// <summary>What is to be seen while a unit falls apart. The unit waits for it before it goes back to its pool.</summary>
public abstract class NFDestoryAnim : Component
{
    public enum State
    {
        Wait,
        Destorying,
        Over,
    }

    public State state { get; protected set; }

    /// <summary>Can be seen once more.</summary>
    public virtual void Init() => state = State.Wait;

    /// <summary>Begins, once for each end of the unit.</summary>
    public abstract void Destroy(NFDestroyEvent? destroyEvent);
}
