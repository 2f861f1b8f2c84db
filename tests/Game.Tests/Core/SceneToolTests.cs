/*
 * Each test gets a fresh root, camera and canvas from the constructor and hangs its own objects
 * below them. The searches and effects work on root, the points and the scroll view on canvas.
 * Tests of effects move time on with World.RunFor, and errors that the tools log are read from
 * Errors.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>Searches in the tree, and points between screen, fight and interface.</summary>
public class SceneToolTests : WorldTest
{
    sealed class Mark : Component;

    readonly SceneObject root;
    readonly Canvas canvas;

    public SceneToolTests()
    {
        root = new SceneObject("root");
        var camera = UiContent.CreateManager().uiCamera;
        camera.IsMain = true;
        // Fight and interface share one camera here, so a point carried from one to the other must
        // come out as itself.
        new SceneObject("fight camera").Add(new NFCamera { cam = camera });
        canvas = new SceneObject("canvas", new UiRect()) { Layer = Layers.UI }.Add<Canvas>();
    }

    [Fact]
    public void Searches_go_down_as_far_as_asked()
    {
        // The child is inactive, and the searches below must still find what hangs on it and under
        // it.
        var child = new SceneObject("child", root) { Active = false };
        var grandchild = new SceneObject("grandchild", child);
        var mark = grandchild.Add<Mark>();
        // A depth of 1 reaches the children only, and the mark sits on a grandchild.
        Assert.Null(root.GetComToEndChild<Mark>(1));
        Assert.Same(mark, root.GetComToEndChild<Mark>());
        var near = child.Add<Mark>();
        Assert.Equal([near], root.GetComsToEndChild<Mark>(1));
        Assert.Equal([near, mark], root.GetComsToEndChild<Mark>());
        Assert.Same(grandchild, root.GetTransformEndChild("grandchild"));

        var search = root.SearchComponent<Mark>();
        List<Component> found = search;
        Assert.Equal([near, mark], found);
        search.SearchComponent<Transform>();
        // Reusing the search for another type leaves two finds, not two more on top of the marks.
        Assert.Equal(2, ((Component[])search).Length);
    }

    [Fact]
    public void A_point_of_the_screen_becomes_a_place_for_the_rectangle()
    {
        // The panel is moved off the middle so that local and world positions of the icon differ
        // and can't be taken for each other.
        var panel = new SceneObject("panel", new UiRect { AnchoredPosition = new(100, 50) }, canvas.Object);
        var icon = new SceneObject("icon", new UiRect(), panel).Rect;
        icon.LocalPosition = icon.Screen2UILocalPosition(Screen.Size / 2).WithZ();
        // The way back through the camera must end at the point of the screen it started from.
        Assert.True(Vector2.Distance(Screen.Size / 2, Camera.Main!.WorldToScreen(icon.Position)) < .01f);
        Assert.True(Vector2.Distance(icon.Position.XY(), icon.Screen2UIWorldPosition(Screen.Size / 2)) < .01f);

        Vector3 unit = new(2, 1, 4);
        Assert.True(Vector2.Distance(unit.XY(), TrasformTool.WorldPostionToCanvas(unit, canvas).XY()) < .001f);
        Assert.True(Vector3.Distance(unit, TrasformTool.FightWorldPosToUIWorldPos(unit)) < .001f);
        Assert.Empty(Errors);
        // Without a canvas the result is zero and one error is logged, hence the check just before
        // that the calls above logged none.
        Assert.Equal(default, TrasformTool.WorldPostionToCanvas(unit, null));
        Assert.Equal("WorldPostionToCanvas Error Canvas is Null!", Assert.Single(Errors));
    }

    [Fact]
    public void An_item_is_scrolled_into_view_with_the_least_way()
    {
        var view = new SceneObject("view", new UiRect { Pivot = new(0, 1), SizeDelta = new(100, 100) }, canvas.Object);
        // Anchors and pivot at the upper left corner make y the distance from the top, counted
        // downward as negative.
        UiRect Top(float y, float height) =>
            new() { AnchorMin = new(0, 1), AnchorMax = new(0, 1), Pivot = new(0, 1), AnchoredPosition = new(0, y), SizeDelta = new(50, height) };
        var content = new SceneObject("content", Top(0, 300), view).Rect;
        var scroll = view.Add(new ScrollView { Content = content });
        // Row i covers 30i to 30i + 30 of the 300 units of content, and the view shows 100 of
        // them.
        var rows = Enumerable.Range(0, 10).Select(i => new SceneObject("row", Top(-30 * i, 30), content.Object).Rect).ToArray();

        Assert.Equal(0, scroll.GetRectInViewValue(rows[1], hOrV: false));
        // Row 4 ends at 150, so scrolling by 150 - 100 = 50 just brings its lower edge in. Row 1
        // ends at 60 and needs nothing.
        Assert.Equal(50, scroll.GetRectInViewValue(rows[4], hOrV: false));
        Assert.False(scroll.RectInView(rows[4]));
        content.AnchoredPosition = new(0, scroll.GetRectInViewValue(rows[9], hOrV: false));
        Assert.Equal(200, content.AnchoredPosition.Y);
        Assert.True(scroll.RectInView(rows[8]));
        // The view now shows 200 to 300 and row 5 lies above it, so its upper edge counts: it
        // begins at 150.
        Assert.Equal(150, scroll.GetRectInViewValue(rows[5], hOrV: false));
    }

    [Fact]
    public void Hiding_an_effect_stops_its_particles()
    {
        var particles = new SceneObject("spark", root).Add(new Particles { Loop = true, Rate = 10 });
        // The call on the root reaches the particles of a child; showing it again also starts the
        // throwing again.
        root.Transform.HiddenSelf(true);
        Assert.False(particles.Enabled || particles.Throwing);
        root.Transform.HiddenSelf(false);
        Assert.True(particles.Enabled && particles.Throwing);
    }

    [Fact]
    public void An_effect_that_waits_ends_after_its_particles_had_time_to_fade()
    {
        var spark = new Sprite { Name = "spark", Texture = Texture.White, X = 0, Y = 0, Width = 1, Height = 1, Box = default, Drawn = default };
        // Life is far longer than the wait, so the test can tell that the end comes about a second
        // after MyStop and not with the last particle.
        var particles = root.Add(new Particles { Loop = true, Rate = 100, Life = 5, Sprites = [spark] });
        var effect = root.Add<ParticleEffectWait>();
        var ended = 0;
        effect.OnMyDestroy += _ => ended++;
        effect.MyStart();
        World.RunFor(1);
        effect.MyStop();
        Assert.False(particles.Throwing);
        World.RunFor(.9);
        Assert.Equal(0, ended);
        World.RunFor(.2);
        Assert.Equal(1, ended);

        effect.MyStart();
        effect.MyStop();
        World.RunFor(.5);
        // Switching the object off during the wait ends the effect at once, without the rest of
        // the second.
        root.Active = false;
        Assert.Equal(2, ended);

        root.Active = true;
        effect.MyStart();
        // Here the object goes off before the stop. Together the two calls must raise OnMyDestroy
        // exactly once.
        root.Active = false;
        effect.MyStop();
        Assert.Equal(3, ended);
    }
}
