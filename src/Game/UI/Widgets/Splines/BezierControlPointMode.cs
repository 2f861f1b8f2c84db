namespace Keepfall.Game;

/// <summary>The constraint between the two handles of an end point.</summary>
public enum BezierControlPointMode
{
    Free,
    /// <summary>They lie on one line.</summary>
    Aligned,
    /// <summary>They lie on one line and are equally long.</summary>
    Mirrored,
}
