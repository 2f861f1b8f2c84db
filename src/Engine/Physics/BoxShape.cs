/*
 * Gives the base class four corners around the local origin, which it offsets, transforms to the
 * world and caches until a changed Size calls Reshape.
 */
using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A rectangle that turns and scales with its object.</summary>
public sealed class BoxShape : Shape
{
    public Vector2 Size
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Reshape();
        }
    } = Vector2.One;

    private protected override ReadOnlySpan<Vector2> Corners(Span<Vector2> room)
    {
        // One negative side makes this order clockwise, which Refresh reverses; a zero side leaves
        // no area, so the shape counts as Empty.
        var half = Size / 2;
        room[0] = -half;
        room[1] = new(half.X, -half.Y);
        room[2] = half;
        room[3] = new(-half.X, half.Y);
        return room;
    }
}
