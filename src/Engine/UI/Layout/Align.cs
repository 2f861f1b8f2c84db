using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Where something lies in a larger rectangle.</summary>
public enum Align
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

public static class Aligning
{
    /// <summary>As fractions of the room that is left, x from the left, y from the top.</summary>
    public static Vector2 Fraction(this Align align) => new((int)align % 3 / 2f, (int)align / 3 / 2f);
}
