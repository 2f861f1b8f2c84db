using System.Numerics;

namespace Keepfall.Game;

/// <summary>How a preview curve gets its control points from a start and an end: one in the centre, or two around it.</summary>
public readonly record struct AimCurve
{
    /// <summary>Uses two inner control points around the centre, instead of the centre itself.</summary>
    public bool Cubic { get; init; }

    /// <summary>Distance between the two inner points, as a share of the distance from start to end.</summary>
    public float CenterPosCurveRate { get; init; }

    /// <summary>Places the two inner points parallel to the line from start to end, instead of horizontally.</summary>
    public bool CurveParallelLine { get; init; }

    /// <summary>World coordinates of the centre; null for the middle between start and end.</summary>
    public float? SolidPosX { get; init; }

    public float? SolidPosY { get; init; }

    /// <summary>Raises the centre by this share of the distance from start to end.</summary>
    public float RelativeHighRate { get; init; }

    /// <summary>Raises the centre at right angles to the line from start to end, instead of straight up.</summary>
    public bool CurveVecticalPos { get; init; }

    /// <summary>Fields: "0", or "1,rate,level" for a cubic; then the centre: "0,x,y", "1,y" or "2,height,perpendicular".</summary>
    public static AimCurve Parse(AssistData segment)
    {
        (AimCurve curve, int at) = segment.Field(0) switch
        {
            "0" => (default(AimCurve), 1),
            "1" => (new AimCurve { Cubic = true, CenterPosCurveRate = segment.Number(1), CurveParallelLine = segment.Field(2) == "0" }, 3),
            var other => throw new FormatException($"no curve type {other}"),
        };
        return segment.Field(at) switch
        {
            "0" => curve with { SolidPosX = segment.Number(at + 1), SolidPosY = segment.Number(at + 2) },
            "1" => curve with { SolidPosY = segment.Number(at + 1) },
            "2" => curve with { RelativeHighRate = segment.Number(at + 1), CurveVecticalPos = segment.Field(at + 2) == "1" },
            var other => throw new FormatException($"no centre type {other}"),
        };
    }

    /// <param name="room">Buffer for up to four points.</param>
    public ReadOnlySpan<Vector2> ControlPoints(Vector2 start, Vector2 end, Span<Vector2> room)
    {
        var chord = end - start;
        var up = CurveVecticalPos ? new Vector2(-chord.Y, chord.X).Unit() : Vector2.UnitY;
        var middle = (start + end) / 2 + (up.Y < 0 ? -up : up) * chord.Length() * RelativeHighRate;
        var center = new Vector2(SolidPosX ?? middle.X, SolidPosY ?? middle.Y);
        var half = (CurveParallelLine ? chord : chord with { Y = 0 }).Unit() * chord.Length() * CenterPosCurveRate / 2;
        ReadOnlySpan<Vector2> points = Cubic ? [start, center - half, center + half, end] : [start, center, end];
        points.CopyTo(room);
        return room[..points.Length];
    }
}
