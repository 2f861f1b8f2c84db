namespace Keepfall.Game;

/// <summary>Plays a part of a tree whose class can't run here.</summary>
public interface IStandIn
{
    string PlaysFor { get; }

    string Parameters { get; }
}
