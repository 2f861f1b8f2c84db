namespace Keepfall.Game;

/// <summary>A part of what an entity is.</summary>
[Placeholder("exploration")]
public abstract class TSComponent
{
    public TSEntity? entity;
}
