namespace Keepfall.Game;

/// <summary>What the handles on both sides of an end point have to do with each other.</summary>
public enum BezierControlPointMode
{
    Free,
    /// <summary>They lie on one line.</summary>
    Aligned,
    /// <summary>They are also equally long.</summary>
    Mirrored,
}
