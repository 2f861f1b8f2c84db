namespace Keepfall.Engine;

/// <summary>Something that happens in an animation: a step, a hit.</summary>
public sealed record RigEvent(float Time, string Name) : ITimed;
