namespace Keepfall.Game;

/// <summary>A pooled object. If it is a component, its fight-clock routines stop when its current life ends.</summary>
public interface IHasLife
{
    /// <summary>The current life; an expired one while the object is in the pool.</summary>
    Lifetime Life { get; }
}
