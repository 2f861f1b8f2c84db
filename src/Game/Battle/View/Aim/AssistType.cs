namespace Keepfall.Game;

/// <summary>The "assisttype" of a skill's row: the shape of its aim preview.</summary>
public enum AssistType
{
    None,
    BeeLine,
    Curve,
    Bezier,
    Sector,
    LineSector,
    Range,
    BezierSector,
    NewBezier,
    NewBezierSector,
    CastleCoreRange,
}
