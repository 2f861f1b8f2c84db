namespace Keepfall.Game;

/// <summary>A level that the computer plays.</summary>
public abstract class LevelTrial
{
    public abstract bool IsOver { get; }

    public abstract bool IsWon { get; }

    /// <summary>Seconds since the level has begun.</summary>
    public abstract float Seconds { get; }

    /// <summary>What else the mode has to say about it.</summary>
    public virtual object? Details => null;

    /// <summary>Called before every frame.</summary>
    public virtual void Think() { }
}
