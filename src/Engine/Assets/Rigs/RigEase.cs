namespace Keepfall.Engine;

/// <summary>Easing between two keys; u runs from 0 at a key to 1 at the next.</summary>
public enum RigEase : byte
{
    /// <summary>u * u * (3 - 2u)</summary>
    Smooth,

    /// <summary>u</summary>
    Linear,

    /// <summary>u * u: starts slowly.</summary>
    In,

    /// <summary>u * (2 - u): ends slowly.</summary>
    Out,
}
