namespace Keepfall.Game;

/// <summary>An object that is used more than once. If it is a component, the fight clock routines that it owns stop when its life ends.</summary>
public interface IHasLife
{
    /// <summary>The running life; between two lives, one that is over.</summary>
    Lifetime Life { get; }
}
