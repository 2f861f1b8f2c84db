namespace Keepfall.Engine;

/// <summary>Where the fill of a partly filled image starts. The two radial ones start at the top.</summary>
public enum FillFrom
{
    Left,
    Right,
    Bottom,
    Top,
    Clockwise,
    CounterClockwise,
}
