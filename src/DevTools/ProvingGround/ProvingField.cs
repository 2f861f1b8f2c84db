/*
 * Redraws the proving ground in each late frame: first it gathers the colliders in contact and
 * draws an arrow for each contact, then it outlines the shapes of the units. The lines come from a
 * pool that grows on demand, with used counting those taken in the current frame. The pointer
 * handlers share the ground's Chosen unit with the drawing, which shows that unit with a thicker
 * outline.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Draws the colliders and contacts of all units on the proving ground. Units are selected with a click and moved by dragging.</summary>
public sealed class ProvingField : Component, IPointerDown, IDrag
{
    const int RoundCorners = 32;
    const float Thin = .08f, Thick = .16f, Border = .1f, ArrowWidth = .34f, ArrowLength = .5f;

    static readonly Color[] sides = [Color.Parse("#2f93ea"), Color.Parse("#ee4a3d"), Color.Parse("#f4f6fb")];
    static readonly Color ink = Color.Parse("#1b1e46"), ended = Color.Parse("#a0a9bd"), touching = Color.Parse("#ffdf5e");

    readonly List<Line> lines = [];
    readonly HashSet<NFCollider> touched = [];
    readonly List<Vector3> points = [];
    int used;

    public ProvingGround ground = null!;

    /// <summary>The picture of a contact's line, which points from the unit that detects contacts to the one that it touches.</summary>
    public Sprite arrow = null!;

    /// <summary>The parent of the lines.</summary>
    public SceneObject drawing = null!;

    public void OnPointerDown(PointerEvent e)
    {
        var at = Place(e.Position);
        // Where units overlap, the one with the smallest length times height wins, so a small unit
        // inside a large area can still be clicked. A click that hits no shape yields null and
        // clears the selection.
        ground.Chosen = ground.Units.Where(unit => unit.Body?.colls.Exists(shape => shape.Bounds.Contains(at)) == true)
            .MinBy(unit => unit.Body!.Length * unit.Body.Height);
    }

    public void OnDrag(PointerEvent e)
    {
        // Moves by the difference of two world points and not to the pointer itself, so the unit
        // keeps its offset from the pointer and doesn't jump when gripped off its middle.
        if (ground.Chosen?.Body is { } body) body.Transform.Position += (Place(e.Position) - Place(e.Position - e.Delta)).WithZ();
    }

    protected override void OnLateFrame()
    {
        used = 0;
        touched.Clear();
        foreach (var unit in ground.Units)
            if (unit.Body is { Active: true, lastColliders.Count: > 0 } body)
            {
                // Both ends of a contact are added, so a unit that is touched but detects nothing
                // itself is highlighted too.
                touched.Add(body);
                touched.UnionWith(body.lastColliders);
                foreach (var other in body.lastColliders) Draw([Middle(body), Middle(other)], touching, ArrowWidth, arrow);
            }
        foreach (var unit in ground.Units)
            foreach (var shape in unit.Body?.colls ?? [])
            {
                var width = unit == ground.Chosen ? Thick : Thin;
                // The wider border comes first and leaves its corners in points, which the next
                // call uses again. A thin line of .08 gets a border of .18, which shows .05 on
                // either side.
                Draw(Outline(shape), ink, width + Border);
                Draw(points, !unit.Unit.Active ? ended : touched.Contains(unit.Body!) ? touching : sides[(int)unit.Side], width);
            }
        // Lines left over from a frame that needed more are hidden and kept for reuse.
        for (var i = used; i < lines.Count; i++) lines[i].Enabled = false;
    }

    static Vector2 Place(Vector2 screen) => NFCamera.current!.cam.ScreenToWorld(screen).XY();

    static Vector3 Middle(NFCollider body) => body.colls[0].Bounds.Center.WithZ();

    void Draw(IEnumerable<Vector3> corners, Color color, float width, Sprite? picture = null)
    {
        if (used == lines.Count) lines.Add(new SceneObject("line", drawing).Add(new Line { Order = 60 }));
        var line = lines[used++];
        line.Points.Clear();
        line.Points.AddRange(corners);
        line.Enabled = true;
        line.Color = color;
        line.Width = width;
        line.Sprite = picture;
        (line.Repeat, line.Flow) = picture is null ? (0, 0) : (ArrowLength, -1);
        line.Changed();
    }

    List<Vector3> Outline(Shape shape)
    {
        points.Clear();
        switch (shape)
        {
            case BoxShape { Size: var size }:
                // A corner is scaled by half the size: for a size of 1.3 by 1.8, (-1, -1) becomes
                // (-.65, -.9), and an offset of (0, .9) then moves it to (-.65, 0).
                foreach (var corner in (Vector2[])[new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)]) Add(corner * size / 2);
                break;
            case CircleShape { Size: var radius }:
                for (var i = 0; i < RoundCorners; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / RoundCorners);
                    Add(new Vector2(cos, sin) * radius);
                }
                break;
            case PolygonShape polygon:
                foreach (var corner in polygon.Points) Add(corner);
                break;
        }
        // The first edge is added again, so that the line's corner there is closed.
        points.AddRange(points[0], points[1]);
        return points;

        void Add(Vector2 corner) => points.Add(shape.Transform.PointToWorld((corner + shape.Offset).WithZ()));
    }
}
