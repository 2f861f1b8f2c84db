namespace Keepfall.Engine;

/// <summary>Where the shown part of a partly filled image begins. The last two turn from the top.</summary>
public enum FillFrom
{
    Left,
    Right,
    Bottom,
    Top,
    Clockwise,
    CounterClockwise,
}
