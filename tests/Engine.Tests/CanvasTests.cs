/*
 * Checks how canvases fit the screen, how screen points hit rectangles in space and how nested
 * canvases are ordered. Canvases keep a reference size of 1334 by 750 visible and grow in the
 * other direction. The scenes are built from SceneObjects with a UiRect, and a Camera turns screen
 * points into positions on them.
 */
using System.Numerics;

namespace Keepfall.Tests;

public class CanvasTests : WorldTest
{
    [Theory]
    [InlineData(1334, 750, 1334, 750)]
    [InlineData(1920, 1080, 1334, 750.375f)] // 177: all of the reference size is visible
    [InlineData(2400, 1080, 1666.667f, 750)] // wider: its height
    [InlineData(1600, 1200, 1334, 1000.5f)] // narrower: its width
    public void A_canvas_spans_screens_of_every_shape(int width, int height, float canvasWidth, float canvasHeight)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        var canvas = new SceneObject("Canvas", new UiRect()).Add<Canvas>();
        // The screen changes after the canvas was made, so the canvas has to follow. Its third
        // corner is the one at the top right.
        Screen.Resize(width, height);

        var rect = canvas.Object.Rect;
        Assert.Equal(canvasWidth, rect.Size.X, .01f);
        Assert.Equal(canvasHeight, rect.Size.Y, .01f);
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.WorldCorners(corners);
        Assert.True(Vector2.Distance(new(width, height), camera.WorldToScreen(corners[2])) < .01f);
    }

    [Fact]
    public void Screen_points_are_found_on_turned_and_moved_rectangles()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        var canvas = new SceneObject("Canvas", new UiRect()).Add<Canvas>();
        var card = new SceneObject("Card", new UiRect { SizeDelta = new(100, 200), AnchoredPosition = new(300, 0) }, canvas.Object);
        card.Rect.LocalPosition += new Vector3(0, 0, 400);
        // A unit is a pixel here, and the 400 in depth doesn't shift the card. Its half width is
        // 50, so 49 is inside and 51 outside.
        Assert.True(camera.IsOver(card.Rect, new(667 + 300 + 49, 375 + 99)));
        Assert.False(camera.IsOver(card.Rect, new(667 + 300 + 51, 375)));

        // A quarter turn swaps the half sizes to 100 by 50.
        card.Rect.LocalAngles = new(0, 0, 90);
        Assert.True(camera.IsOver(card.Rect, new(667 + 300 + 99, 375 + 49)));
        // Now the card stands edge-on to the view, so no single point of its plane belongs to the
        // screen point.
        card.Rect.LocalAngles = new(0, 90, 0);
        Assert.False(camera.ScreenToLocal(card.Rect, new(667 + 300, 375), out _));
    }

    [Fact]
    public void Nested_canvases_keep_the_order_above_unless_they_have_their_own()
    {
        var root = new SceneObject("Canvas", new UiRect()).Add(new Canvas { Order = 10 });
        var nested = new SceneObject("Nested", new UiRect(), root.Object).Add(new Canvas { Order = 5 });
        var below = new SceneObject("Below", new UiRect(), nested.Object).Add<Canvas>();
        Assert.Equal(10, below.DrawOrder);
        // Without this the nested order of 5 is ignored. With it canvases below take the 5, but
        // Root stays the outermost canvas.
        nested.OverrideOrder = true;
        Assert.Equal(5, below.DrawOrder);
        Assert.Same(root, below.Root);
    }
}
