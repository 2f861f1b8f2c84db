/*
 * Checks the queries in Contacts: overlaps with a shape, point, box or circle, and casts along a
 * line. Make puts shapes of the default size, one unit across, into the test world. A query fills
 * a buffer and returns a count, which Names and Hits turn into a string. Overlaps are expected in
 * the order the shapes were made, casts in order of distance.
 */
using System.Numerics;

namespace Keepfall.Engine.Tests;

public class ContactTests : WorldTest
{
    const uint All = uint.MaxValue;
    readonly Shape[] found = new Shape[200];
    readonly Hit[] hits = new Hit[200];

    static T Make<T>(string name, float x, float y, SceneObject? parent = null) where T : Shape, new()
    {
        var made = new SceneObject(name, parent);
        made.Transform.LocalPosition = new(x, y, 0);
        return made.Add<T>();
    }

    /// <summary>
    /// Reads what the query left in found. The query runs first because its count is this method's
    /// argument.
    /// </summary>
    string Names(int count) => string.Join(' ', found.Take(count).Select(s => s.Name));

    string Hits(int count) => string.Join(' ', hits.Take(count).Select(h =>
        FormattableString.Invariant($"{h.Shape.Name}@{h.Distance:0.##}:{h.Point.X:0.##},{h.Point.Y:0.##}")));

    [Fact]
    public void Shapes_find_each_other_by_their_exact_outlines()
    {
        var box = Make<BoxShape>("box", 0, 0);
        var turned = Make<BoxShape>("turned", 1.15f, 0);
        Make<CircleShape>("circle", .84f, .84f);
        Make<PolygonShape>("roof", 0, -1.1f);
        // The circle's center is .34 * √2 = .48 from the box's corner, under its radius of .5. The
        // turned box begins at .65 and the roof's tip ends at -.6, so both miss the box's edges at
        // .5 and -.5.
        Assert.Equal("circle", Names(Contacts.Of(box, All, found)));
        // Turned by 45 degrees the box reaches .707 from its center, to 1.15 - .707 = .443, and so
        // into the other.
        turned.Transform.LocalAngles = new(0, 0, 45);
        Assert.Equal("turned circle", Names(Contacts.Of(box, All, found)));
        turned.Transform.LocalPosition = new(1.25f, 0, 0);
        // The box now ends at .45 to the right, short of the turned one at .543, and at -.6 below,
        // where it just touches the roof's tip. Touching counts.
        box.Size = new(.9f, 1.2f);
        Assert.Equal("circle roof", Names(Contacts.Of(box, All, found)));
        Assert.Equal("box", Names(Contacts.AtPoint(new(.4f, .55f), All, found)));
        // The quarter turn makes this box 1 wide and .2 high, from x 0 to 1.
        Assert.Equal("box turned", Names(Contacts.InBox(new(.5f, 0), new(.2f, 1), 90, All, found)));
        Assert.Equal("box circle", Names(Contacts.InCircle(new(.5f, .8f), .25f, All, found)));
    }

    [Fact]
    public void Half_turns_mirror_offsets_and_scale_grows_shapes_or_takes_them_away()
    {
        var box = Make<BoxShape>("box", 10, 0);
        box.Offset = new(2, 1);
        Assert.Equal(new Area(11.5f, .5f, 1, 1), box.Bounds);
        // The half turn mirrors the offset: the center goes from 12 to 10 - 2 = 8. Scaling by 2
        // below doubles the offset as well as the size, giving a center of (6, 2).
        box.Transform.LocalAngles = new(0, 180, 0);
        Assert.Equal(new Area(7.5f, .5f, 1, 1), box.Bounds);
        Assert.Equal("box", Names(Contacts.AtPoint(new(8, 1), All, found)));
        box.Transform.LocalScale = new(2, 2, 2);
        Assert.Equal(new Area(5, 1, 2, 2), box.Bounds);
        box.Transform.LocalScale = new(0, 1, 1);
        Assert.Equal(0, Contacts.InCircle(new(10, 0), 100, All, found));
    }

    [Fact]
    public void Layers_switches_and_full_buffers_limit_what_is_found()
    {
        var parent = new SceneObject("p");
        var shapes = Enumerable.Range(0, 5).Select(i => Make<BoxShape>($"{i}", 0, 0, parent)).ToArray();
        shapes[1].Object.Layer = Layers.UI;
        shapes[2].Enabled = false;
        Assert.Equal("0 3 4", Names(Contacts.AtPoint(default, ~Layers.Mask(Layers.UI), found)));
        // Four shapes match, but a full buffer ends the search without an error, and the count is
        // what was written.
        Assert.Equal(2, Contacts.AtPoint(default, All, found.AsSpan(0, 2)));
        Assert.Equal(0, Contacts.Of(shapes[2], All, found));
        parent.Active = false;
        Assert.Equal(0, Contacts.AtPoint(default, All, found));
        parent.Active = true;
        shapes[0].Object.DestroyNow();
        // Shape 2 comes back last but is still listed in its old place. Moving only the parent
        // must carry the shapes along.
        shapes[2].Enabled = true;
        parent.Transform.LocalPosition = new(3000, 3000, 0);
        Assert.Equal("1 2 3 4", Names(Contacts.AtPoint(new(3000, 3000), All, found)));
    }

    [Fact]
    public void Casts_report_the_nearest_first_with_the_touched_point()
    {
        Make<BoxShape>("far", 8, .25f);
        Make<CircleShape>("near", 4, 0);
        var start = Make<BoxShape>("start", 0, 0);
        Make<BoxShape>("behind", -3, 0);
        // Distances are in units of the world, whatever the direction's length. A ray that starts
        // inside a shape reports it at 0 with the start as the point.
        Assert.Equal("start@0:0,0 near@3.5:3.5,0 far@7.5:7.5,0", Hits(Contacts.Ray(default, new(2, 0), float.PositiveInfinity, All, hits)));
        Assert.Equal("start@0:0,0 near@3.5:3.5,0", Hits(Contacts.Ray(default, new(1, 0), 7.4f, All, hits)));
        start.Enabled = false;
        // Circles of .4 and .5 touch when their centers are .9 apart. At a height of .85 that is
        // √(.81 - .7225) = .296 before x 4, so at 3.7.
        Assert.Equal("near@3.7:3.84,0.47 far@7.11:7.5,0.75", Hits(Contacts.CastCircle(new(0, .85f), .4f, new(1, 0), 20, All, hits)));
        Assert.Equal("near@3:3.5,0 far@7:7.5,0", Hits(Contacts.CastBox(default, new(1, .5f), 0, new(1, 0), 20, All, hits)));
        // The tilted box meets the far one's corner at height .75, a quarter below its own center,
        // where it is .707 - .25 = .457 wide: 7.5 - 5.457 = 2.04.
        Assert.Equal("far@2.04:7.5,0.75", Hits(Contacts.CastBox(new(5, 1), new(1, 1), 45, new(1, 0), 20, All, hits)));
    }

    [Fact]
    public void Random_shapes_are_found_as_a_slow_look_at_all_points_finds_them()
    {
        var shapes = new List<Shape>();
        for (var i = 0; i < 150; i++)
        {
            var (x, y) = (Rng.Range(-20f, 20f), Rng.Range(-10f, 10f));
            Shape shape = (i % 3) switch { 0 => Make<BoxShape>($"{i}", x, y), 1 => Make<CircleShape>($"{i}", x, y), _ => Make<PolygonShape>($"{i}", x, y) };
            shape.Transform.LocalAngles = new(0, i % 2 * 180, Rng.Range(0f, 360f));
            // Every twentieth shape may be very large, so that small and wide shapes are mixed.
            shape.Transform.LocalScale = new(Rng.Range(.5f, i % 20 == 0 ? 30f : 4f));
            shapes.Add(shape);
        }
        for (var i = 0; i < 400; i++)
        {
            // Shapes move between the questions, so a place remembered from before would give a
            // wrong answer.
            var moved = shapes[i % shapes.Count].Transform;
            moved.LocalPosition += new Vector3(Rng.Range(-5f, 5f), 0, 0);
            var point = new Vector2(Rng.Range(-20f, 20f), Rng.Range(-10f, 10f));
            var expected = string.Join(' ', shapes.Where(s => Holds(s, point)).Select(s => s.Name));
            Assert.Equal(expected, Names(Contacts.AtPoint(point, All, found)));
        }
    }

    static bool Holds(Shape shape, Vector2 point)
    {
        // In the shape's own space turn, mirroring and scale are gone, and the unit outlines
        // suffice. The polygon is a triangle with its tip at (0, .5) and its base at y -.5.
        var local = shape.Transform.PointFromWorld(point.WithZ()).XY();
        return shape switch
        {
            CircleShape => local.Length() <= .5f,
            BoxShape => MathF.Abs(local.X) <= .5f && MathF.Abs(local.Y) <= .5f,
            _ => local.Y >= -.5f && local.Y <= .5f - 2 * MathF.Abs(local.X),
        };
    }

    [Fact]
    public void Moving_and_asking_allocates_nothing()
    {
        var shapes = Enumerable.Range(0, 200).Select(i => Make<BoxShape>($"{i}", i % 20, i / 20)).ToArray();
        // Running in first lets one-time allocations happen unmeasured. Both calls use an even
        // number of rounds, so the shapes end where they started.
        Move(50);
        Assert.Equal(0, GarbageOf(() => Move(10)));

        void Move(int rounds)
        {
            for (var round = 0; round < rounds; round++)
            {
                foreach (var shape in shapes)
                {
                    shape.Transform.LocalPosition += new Vector3(round % 2 == 0 ? 1 : -1, 0, 0);
                    Contacts.Of(shape, All, found);
                    Contacts.Ray(default, new(1, .5f), 10, All, hits);
                }
            }
        }
    }
}
