using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A circle collider. Under uneven scale it stays a circle and uses the larger scale.</summary>
public sealed class CircleShape : Shape
{
    /// <summary>The radius, in local units.</summary>
    public float Size
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Reshape();
        }
    } = .5f;

    private protected override float Radius => Size;

    private protected override ReadOnlySpan<Vector2> Corners(Span<Vector2> room)
    {
        room[0] = Vector2.Zero;
        return room[..1];
    }
}
