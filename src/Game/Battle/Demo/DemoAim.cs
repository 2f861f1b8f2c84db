/*
 * Samples the shot's flight each late frame, draws the points as a band and colours the enemy
 * parts that they touch. Light collects these parts in crossed, lets PutOut restore those no
 * longer touched, then tints the rest and remembers them in lit.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows the way that the hero's next shot takes; the parts on it pulse red.</summary>
public sealed class DemoAim : Component
{
    const int Points = 40;
    /// <summary>
    /// Share of the flight time at which the band starts: point 0 lies at .1, point 39 at .1 + .85
    /// = .95.
    /// </summary>
    const float Hidden = .1f;

    static readonly Color warning = Color.Parse("#ff3b30");

    readonly Vector3[] way = new Vector3[Points];
    readonly Shape[] near = new Shape[8];
    readonly HashSet<AddColorControl> lit = [];
    readonly HashSet<AddColorControl> crossed = [];

    public DemoFighter Fighter { get; set; } = null!;

    public Line Band { get; set; } = null!;

    public SceneObject Range { get; set; } = null!;

    public SceneObject Ring { get; set; } = null!;

    protected override void OnLateFrame()
    {
        var time = Fighter.FlightTime;
        // The bow hides the first piece of the way, the ring the last one.
        for (var i = 0; i < Points; i++) way[i] = Fighter.WayAt(time * (Hidden + (.95f - Hidden) * i / (Points - 1))).WithZ();
        Band.SetPoints(way);
        Range.Transform.Position = Ring.Transform.Position = Fighter.Target.WithZ();
        Light();
    }

    protected override void OnDisable()
    {
        // With crossed empty, PutOut restores every lit part.
        crossed.Clear();
        PutOut();
    }

    void Light()
    {
        crossed.Clear();
        foreach (var point in way)
        {
            var count = Contacts.AtPoint(point.XY(), Fighter.EnemyStages, near);
            foreach (var shape in near.AsSpan(0, count))
                if (shape.Get<AddColorControl>() is { } part) crossed.Add(part);
        }
        PutOut();
        // Swings between .1 and .6, about once in .7 seconds.
        var light = .35f + .25f * MathF.Sin(Time.Now * 9);
        foreach (var part in crossed)
        {
            part.BackColor = new(warning.R * light, warning.G * light, warning.B * light);
            lit.Add(part);
        }
    }

    void PutOut()
    {
        foreach (var part in lit)
            if (!crossed.Contains(part) && part.IsLive()) part.BackColor = part.DefaultBackColor;
        // Forgets the restored parts and those no longer live.
        lit.IntersectWith(crossed);
    }
}
