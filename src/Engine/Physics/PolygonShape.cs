using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A convex polygon, its points in order round it.</summary>
public sealed class PolygonShape : Shape
{
    public Vector2[] Points
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = [new(-.5f, -.5f), new(.5f, -.5f), new(0, .5f)];

    private protected override ReadOnlySpan<Vector2> Corners(Span<Vector2> room) => Points;
}
