/*
 * Checks what a camera hands to the picture output: the order of visuals, their corners after
 * masks and mirroring, their colours and the number of runs. The test class is itself the output.
 * A test builds a small scene, a frame makes the camera draw, and Draw stores the vertices and run
 * count for the assertions. After changing the scene a test must run another frame, directly or
 * through DrawnNames or DrawnColors, before it looks again.
 */
using System.Numerics;

namespace Keepfall.Tests;

public class DrawingTests : WorldTest, IPictureOutput
{
    readonly Camera camera;
    Vertex[] drawn = [];
    int runs;

    public DrawingTests()
    {
        // At this half height one world unit is one pixel. Half the screen is 667 by 375, the
        // factors that turn drawn positions from -1 to 1 back into units.
        camera = new SceneObject("Camera").Add(new Camera { HalfHeight = 375 });
        Pictures.Output = this;
    }

    public override void Dispose()
    {
        Pictures.Output = null;
        base.Dispose();
    }

    void IPictureOutput.Draw(Camera from, QuadBuffer quads) => (drawn, runs) = (quads.Vertices.ToArray(), quads.Runs.Length);

    [Fact]
    public void Order_counts_before_depth_and_depth_before_the_tree()
    {
        Box("Near").Transform.Position = new(0, 0, -5);
        Box("First");
        Box("Last");
        Box("Above").Order = 3;
        var hidden = Box("Hidden").Object;
        Assert.Equal(["First", "Last", "Hidden", "Near", "Above"], DrawnNames());

        hidden.Active = false;
        // The camera's object is the first root, so this moves Near to the end of the tree. The
        // result keeps its order because depth decides before the tree does.
        World.Roots[1].MoveLast();
        Assert.Equal(["First", "Last", "Near", "Above"], DrawnNames());

        // Seen from the other side the far end is the near one.
        camera.Transform.LocalAngles = new(0, 180, 0);
        Assert.Equal(["Near", "First", "Last", "Above"], DrawnNames());
    }

    [Fact]
    public void On_a_canvas_only_orders_and_the_tree_count()
    {
        var dialogs = Canvas("Dialogs", order: 10);
        var screen = Canvas("Screen", order: 0);
        // If depth counted here, Back at -400 would be the nearer one and come after Front.
        Box("Back", screen).Transform.LocalPosition = new(0, 0, -400);
        Box("Front", screen).Transform.LocalPosition = new(0, 0, 400);
        Box("Dialog", dialogs);
        var raised = Box("Raised", screen).Object.Add(new Canvas { OverrideOrder = true, Order = 20 });
        Box("Effect", raised.Object).Order = 1;
        Assert.Equal(["Back", "Front", "Dialog", "Raised", "Effect"], DrawnNames());

        raised.Order = 5;
        Assert.Equal(["Back", "Front", "Raised", "Effect", "Dialog"], DrawnNames());
        // Without its canvas Raised falls back to Screen with order 0 and Effect with order 1.
        // Both still come before Dialogs with 10, so the list stays the same for another reason.
        raised.Enabled = false;
        Assert.Equal(["Back", "Front", "Raised", "Effect", "Dialog"], DrawnNames());
    }

    [Fact]
    public void A_mirrored_picture_is_drawn_and_touched_the_other_way_round()
    {
        camera.Mirrored = true;
        var box = Box("Box").Transform;
        box.Position = new(40, 30, 0);
        var screen = camera.WorldToScreen(box.Position);
        Assert.True(Vector2.Distance(new(667 - 40, 375 + 30), screen) < .01f);
        Assert.True(Vector3.Distance(box.Position, camera.ScreenToWorld(screen)) < .01f);
        World.RunFrame(.02);
        // Corners 0 and 2 lie opposite each other, so their mean is the middle of the quad, which
        // the next line brings from -1 to 1 into pixels.
        var middle = (drawn[0].Position + drawn[2].Position) / 2;
        Assert.True(Vector2.Distance(screen, (middle + Vector2.One) / 2 * Screen.Size) < .01f);
    }

    [Fact]
    public void Cameras_see_their_layers_only()
    {
        Box("Seen");
        var other = Box("Other").Object;
        other.Layer = Layers.Hidden;
        camera.Mask = Layers.Mask(Layers.Default);
        Assert.Equal(["Seen"], DrawnNames());
        other.Layer = Layers.Default;
        Assert.Equal(["Seen", "Other"], DrawnNames());
    }

    [Fact]
    public void Masks_cut_pictures_and_texture_alike()
    {
        var list = new SceneObject("List", new UiRect { SizeDelta = new(100, 100) });
        list.Add<RectMask>();
        Box("Inside", list);
        Box("Outside", list).Transform.LocalPosition = new(200, 0, 0);
        Box("Half", list).Transform.LocalPosition = new(50, 0, 0);
        World.RunFrame(.02);

        // Outside leaves no vertices, so these are the quads of Inside and Half. Half spans 40 to
        // 60 and the mask ends at 50, which halves its texture range too.
        Assert.Equal(8, drawn.Length);
        var half = drawn[4..];
        Assert.Equal(40, half.Min(v => v.Position.X) * 667, .01f);
        Assert.Equal(50, half.Max(v => v.Position.X) * 667, .01f);
        Assert.Equal(.5f, half.Max(v => v.Uv.X), .001f);

        // Turned by 45 degrees it cuts a corner off: five corners, two quads.
        list.Transform.LocalAngles = new(0, 0, 45);
        list.Child("Half")!.Transform.LocalPosition = new(45, 45, 0);
        World.RunFrame(.02);
        Assert.Equal(4 + 4, drawn.Length);
    }

    [Theory]
    [InlineData(false, 1, 160)]
    [InlineData(true, 1, 240)]
    [InlineData(false, -1, 160)]
    public void A_sprite_masks_by_its_opaque_part(bool inverted, float mirror, float shownArea)
    {
        // A frame of 14 x 14 around a hole of 6 x 6, in a picture of 16 x 16.
        var pixels = new byte[16 * 16 * 4];
        // Distances from the middle run from .5 to 7.5, and those from 3.5 to 6.5 become opaque:
        // 14 * 14 - 6 * 6 = 160 pixels. Inverted, the box of 20 x 20 shows 400 - 160 = 240.
        for (var i = 0; i < 256; i++)
            if (MathF.Max(MathF.Abs(i % 16 - 7.5f), MathF.Abs(i / 16 - 7.5f)) is > 3 and < 7) pixels[i * 4 + 3] = 255;
        var frame = PictureFile.Whole(new PixelTexture("frame", 16, 16, pixels));
        var box = Box("Box");
        box.Transform.LocalScale = new(mirror, 1, 1);
        box.Object.Add(new SpriteMask { Sprite = frame, Inverted = inverted });
        World.RunFrame(.02);
        Assert.Equal(shownArea, DrawnArea(), .1f);
    }

    [Fact]
    public void A_mesh_draws_its_triangles_anew_when_refilled()
    {
        var mesh = new SceneObject("Fan").Add<Mesh>();
        foreach (var size in (int[])[10, 20])
        {
            mesh.Clear();
            mesh.AddTriangle(mesh.AddCorner(default), mesh.AddCorner(new(size, 0)), mesh.AddCorner(new(0, size)));
            World.RunFrame(.02);
            Assert.Equal(size * size / 2f, DrawnArea(), .1f);
        }
    }

    [Fact]
    public void A_repeated_and_shifted_sprite_fills_its_box_and_wraps_around()
    {
        var link = PictureFile.Whole(new CameraTexture("link", 20, 10));
        new SceneObject("Chain").Add(new SpriteVisual { Sprite = link, Repeats = new(2, 1), Offset = new(-.75f, 0) });
        World.RunFrame(.02);
        Assert.Equal(200, DrawnArea(), .1f);
        // The box keeps the size of one sprite but holds two repeats. The shift of -.75 starts it
        // at .25, so the pieces take .75, 1 and .25 of the texture, together 2.
        Assert.Equal([(.25f, 1), (0, 1), (0, .25f)], drawn.Chunk(4).Select(quad => (quad[0].Uv.X, quad[2].Uv.X)));
    }

    [Fact]
    public void Groups_fade_and_materials_colour_what_is_drawn()
    {
        var group = new SceneObject("Group", new UiRect()).Add(new CanvasGroup { Alpha = .5f });
        var box = Box("Box", group.Object);
        Assert.Equal((0x7F7F7F7Fu, 0u), DrawnColors());

        group.Alpha = 1;
        box.Material = new() { Tint = new(1.5f, 1, 1), Greyness = 1 };
        // A red tint of 1.5 exceeds a colour byte: the colour stays at FF and the remaining .5
        // goes into the lowest byte of the addition as 80. The top byte there carries the
        // greyness.
        Assert.Equal((0xFFFFFFFF, 0xFF000080), DrawnColors());
        box.Material = Material.Glow;
        Assert.Equal((0x00FFFFFFu, 0u), DrawnColors());

        group.Alpha = 0;
        World.RunFrame(.02);
        Assert.Empty(drawn);
    }

    [Fact]
    public void What_lies_apart_shares_batches_and_what_overlaps_keeps_its_order()
    {
        var label = new CameraTexture("label", 1, 1);
        foreach (var x in (int[])[-300, 300])
        {
            var button = Box("Button");
            button.Transform.Position = new(x, 0, 0);
            new SceneObject("Label", button.Object).Add(new SquareVisual { Picture = label });
        }
        World.RunFrame(.02);
        Assert.Equal(2, runs);
        // Both squares come first, then both labels, though in the tree a label follows its own
        // button. The buttons lie too far apart for the swap to be seen.
        Assert.Equal([-300, 300, -300, 300], drawn.Chunk(4).Select(quad => MathF.Round((quad[0].Position.X + quad[2].Position.X) / 2 * 667)));

        // A box on the left label has to wait for it.
        Box("Over").Transform.Position = new(-290, 0, 0);
        World.RunFrame(.02);
        // Over spans -300 to -280, the left label -310 to -290. In the run of squares it would end
        // up beneath the label, so it takes a third run.
        Assert.Equal(3, runs);
    }

    [Fact]
    public void A_steady_scene_allocates_nothing()
    {
        var list = new SceneObject("List", new UiRect { SizeDelta = new(100, 100) });
        list.Add<RectMask>();
        for (var i = 0; i < 200; i++) Box("Box", list).Transform.LocalPosition = new(i, i, 0);
        // Draw in this class copies vertices into new arrays, which would count as garbage. The
        // second that follows gives buffers time to grow before the measurement.
        Pictures.Output = new Nowhere();
        World.RunFor(1);
        Assert.Equal(0, GarbageOf(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                list.Children[i].Transform.LocalPosition += Vector3.UnitX;
                World.RunFrame(.02);
            }
        }));
    }

    static SquareVisual Box(string name, SceneObject? parent = null) =>
        new SceneObject(name, parent is null ? new Transform() : new UiRect(), parent).Add<SquareVisual>();

    static SceneObject Canvas(string name, int order) => new SceneObject(name, new UiRect()).Add(new Canvas { Order = order }).Object;

    string[] DrawnNames()
    {
        World.RunFrame(.02);
        return [.. camera.Visuals.ToArray().Select(v => v.Name)];
    }

    /// <summary>
    /// Half the cross product of the diagonals is a quad's area, also when two corners coincide to
    /// form a triangle. For a box of 20 x 20: (400 + 400) / 2 = 400.
    /// </summary>
    float DrawnArea() => drawn.Chunk(4).Sum(quad =>
    {
        var (one, other) = (quad[2].Position - quad[0].Position, quad[3].Position - quad[1].Position);
        return MathF.Abs(one.X * other.Y - one.Y * other.X) / 2 * 667 * 375;
    });

    (uint, uint) DrawnColors()
    {
        World.RunFrame(.02);
        return (drawn[0].Color, drawn[0].Add);
    }

    sealed class SquareVisual : Visual
    {
        static readonly CameraTexture Square = new("square", 1, 1);

        public CameraTexture Picture { get; init; } = Square;

        protected override void Build(QuadBuffer quads) => quads.Add(Picture, new(-10, -10, 20, 20), new(0, 0, 1, 1), Color.Premultiplied());
    }

    sealed class Nowhere : IPictureOutput
    {
        public void Draw(Camera camera, QuadBuffer quads) { }
    }
}
