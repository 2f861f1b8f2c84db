namespace Keepfall.Game;

/// <summary>A component of a <see cref="TSEntity"/>.</summary>
[Placeholder("exploration")]
public abstract class TSComponent
{
    public TSEntity? entity;
}
