namespace Keepfall.Game;

/// <summary>Something to see in the fight that starts and ends.</summary>
public abstract class FightEffect : Component
{
    /// <summary>The effect is over and may be used again.</summary>
    public event QelEvent<FightEffect>? OnMyDestroy;

    /// <summary>It has started and is still to be seen.</summary>
    public bool effectActive { get; protected set; }

    public abstract void MyStart();

    public abstract void MyStop();

    protected void End() => OnMyDestroy?.Invoke(this);
}
