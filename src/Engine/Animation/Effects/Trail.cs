using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A fading ribbon behind a moving object, in world space.</summary>
public sealed class Trail : Visual, ISpriteHolder
{
    /// <summary>Room for a point a frame over the usual <see cref="Seconds"/>.</summary>
    const int UsualPoints = 32;

    // Only used within Build.
    static readonly Ribbon ribbon = new();

    readonly List<(Vector3 Place, double At)> way = new(UsualPoints);

    /// <summary>Lifetime of each point.</summary>
    public float Seconds { get; set; } = .4f;

    /// <summary>Minimum world distance between two points.</summary>
    public float Step { get; set; } = .1f;

    public float Width { get; set; } = 1;

    /// <summary>Multiplies the width from the object (0) to the end (1).</summary>
    public KeyedCurve WidthAlong { get; set; } = new(new CurveKey(0, 1, 0, -1), new CurveKey(1, 0, -1));

    public Gradient ColorAlong { get; set; } = Gradient.White;

    public Sprite? Sprite { get; set; }

    /// <summary>Call after a teleport, so that it leaves no streak.</summary>
    public void Clear()
    {
        way.Clear();
        Redraw();
    }

    protected override void OnDisable() => Clear();

    // Sample late, after the object has moved this frame.
    protected override void OnLateFrame()
    {
        var old = 0;
        while (old < way.Count && Time.ExactNow - way[old].At > Seconds) old++;
        way.RemoveRange(0, old);
        var place = Transform.Position;
        if (way.Count == 0 || Vector3.Distance(way[^1].Place, place) >= Step) way.Add((place, Time.ExactNow));
        Redraw();
    }

    protected override void Build(QuadBuffer quads)
    {
        ribbon.Clear();
        quads.Reserve(UsualPoints);
        if (way.Count == 0) return;
        Add(Transform.Position, 0);
        for (var i = way.Count - 1; i >= 0; i--) Add(way[i].Place, (float)((Time.ExactNow - way[i].At) / Seconds));
        ribbon.Build(quads, Sprite, 0, 0);

        void Add(Vector3 place, float age) =>
            ribbon.Add(Transform.PointFromWorld(place).XY(), Width * WidthAlong.At(age), ColorAlong.At(age) * Color);
    }
}
