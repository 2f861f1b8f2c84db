using System.Numerics;

namespace Keepfall.Game;

/// <summary>Pictures in a row that run along a line and grow on the way, to show where a shot goes.</summary>
public sealed class AimMarks : Visual
{
    public Line Line { get; set; } = null!;

    public Sprite Sprite { get; set; } = null!;

    /// <summary>From one to the next, in the world.</summary>
    public float Gap { get; set; } = .7f;

    /// <summary>How fast they run.</summary>
    public float Flow { get; set; } = 1.4f;

    /// <summary>World units for one of the sprite, at the start and at the end.</summary>
    public NumberRange Size { get; set; } = new(.015f, .032f);

    protected override bool NeedsRedraw() => true;

    protected override void Build(QuadBuffer quads)
    {
        var points = Line.Points;
        var whole = 0f;
        for (var i = 1; i < points.Count; i++) whole += Vector3.Distance(points[i - 1], points[i]);
        var (done, next) = (0f, Time.Now * Flow % Gap);
        for (var i = 1; i < points.Count; i++)
        {
            var (from, way) = (points[i - 1].XY(), (points[i] - points[i - 1]).XY());
            var length = way.Length();
            for (; next < done + length; next += Gap)
            {
                var (share, along) = (next / whole, way / length);
                var size = along * Size.At(share);
                var at = Transform.PointFromWorld((from + along * (next - done)).WithZ()).XY();
                // They come and go instead of popping up.
                var shown = Color.WithAlpha(Color.A * Math.Clamp(MathF.Min(share, 1 - share) * 12, 0, 1));
                quads.Add(Sprite, Sprite.Drawn, new Matrix3x2(size.X, size.Y, -size.Y, size.X, at.X, at.Y), shown.Premultiplied());
            }
            done += length;
        }
    }
}
