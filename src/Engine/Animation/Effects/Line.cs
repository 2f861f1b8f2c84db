using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A band through points that code sets: aiming lines, beams, streams.</summary>
public sealed class Line : Visual, ISpriteHolder
{
    // Only used within Build.
    static readonly Ribbon ribbon = new();

    /// <summary>In the world or in the object's own space, see <see cref="InWorld"/>. Call <see cref="Changed"/> after changing the list itself.</summary>
    public List<Vector3> Points { get; set; } = [];

    public bool InWorld { get; set; } = true;

    public float Width { get; set; } = 1;

    /// <summary>Multiplies the width from the start (0) to the end (1).</summary>
    public KeyedCurve? WidthAlong { get; set; }

    public Gradient ColorAlong { get; set; } = Gradient.White;

    public Sprite? Sprite { get; set; }

    /// <summary>Adds half a circle to each end.</summary>
    public bool RoundEnds { get; set; }

    /// <summary>The length that one sprite covers; 0 stretches one over the whole line.</summary>
    public float Repeat { get; set; }

    /// <summary>Scroll speed of the repeated sprite, in units a second.</summary>
    public float Flow { get; set; }

    /// <summary>Shifts the repeated sprite along the line, in addition to <see cref="Flow"/>.</summary>
    public float Offset
    {
        get;
        set => SetDrawn(ref field, value);
    }

    public void SetPoints(ReadOnlySpan<Vector3> points)
    {
        Points.Clear();
        Points.AddRange(points);
        Redraw();
    }

    public void Changed() => Redraw();

    // World-space points must be converted again whenever the object moves.
    protected override bool NeedsRedraw() => Points.Count > 0 && (InWorld || Flow != 0);

    protected override void Build(QuadBuffer quads)
    {
        ribbon.Clear();
        if (RoundEnds && Points.Count > 1) AddEnd(PlaceOf(0), PlaceOf(1), share: 0);
        for (var i = 0; i < Points.Count; i++) Add(PlaceOf(i), Points.Count > 1 ? i / (Points.Count - 1f) : 0);
        if (RoundEnds && Points.Count > 1) AddEnd(PlaceOf(Points.Count - 1), PlaceOf(Points.Count - 2), share: 1);
        ribbon.Build(quads, Sprite, Repeat, Offset + Time.Now * Flow);
    }

    Vector2 PlaceOf(int i) => (InWorld ? Transform.PointFromWorld(Points[i]) : Points[i]).XY();

    void Add(Vector2 place, float share, float width = 1) => ribbon.Add(place, WidthAt(share) * width, ColorAlong.At(share) * Color);

    float WidthAt(float share) => Width * (WidthAlong?.At(share) ?? 1);

    /// <param name="inner">The neighbour of the end, from which the half circle points away.</param>
    void AddEnd(Vector2 end, Vector2 inner, float share)
    {
        const int Steps = 5;
        var radius = (end - inner).Unit() * WidthAt(share) / 2;
        for (var i = 1; i < Steps; i++)
        {
            // At the start from the tip inwards, at the end outwards.
            var reach = (share == 0 ? Steps - i : i) / (float)Steps;
            Add(end + radius * reach, share, MathF.Sqrt(1 - reach * reach));
        }
    }
}
