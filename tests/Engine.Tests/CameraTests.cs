/*
 * Checks how a Camera maps world points to the screen and back, and which camera counts as the
 * main one. The expected pixels assume a screen of 1334 by 750, with its middle at (667, 375).
 */
using System.Numerics;

namespace Keepfall.Tests;

public class CameraTests : WorldTest
{
    [Fact]
    public void Points_go_to_the_screen_and_back_also_seen_from_behind()
    {
        var eye = new SceneObject("Eye");
        var camera = eye.Add(new Camera { HalfHeight = 10 });
        eye.Transform.Position = new(1, 2, -30);
        var point = new Vector3(5, 2, 0);
        // Half the height, 375 pixels, shows 10 units, so a unit is 37.5 pixels whatever the
        // distance. The point lies 4 units right of the eye.
        Assert.True(Vector2.Distance(new(667 + 4 * 37.5f, 375), camera.WorldToScreen(point)) < .01f);

        // The other side's player looks from behind the scene: left and right change places.
        eye.Transform.Position = new(1, 2, 30);
        eye.Transform.LocalAngles = new(0, 180, 0);
        var screen = camera.WorldToScreen(point);
        Assert.Equal(667 - 4 * 37.5f, screen.X, .01f);
        Assert.Equal(30, camera.DepthOf(point), .001f);
        Assert.True(Vector3.Distance(point, camera.ScreenToWorld(screen, 30)) < .001f);
        Assert.True(Vector3.Distance(point, camera.ScreenRay(screen).At(30)) < .001f);
    }

    [Fact]
    public void The_main_camera_is_the_first_marked_one_that_is_switched_on()
    {
        Assert.Null(Camera.Main);
        var plain = new SceneObject("Plain").Add(new Camera { Depth = -1 });
        var fight = new SceneObject("Fight").Add(new Camera { IsMain = true, Depth = 2 });
        var ui = new SceneObject("UI").Add(new Camera { IsMain = true, Depth = 1 });
        // All is sorted by Depth and not by when a camera was made, so the ui comes before the
        // fight and is found first as Main.
        Assert.Equal([plain, ui, fight], Camera.All);
        Assert.Same(ui, Camera.Main);
        ui.Object.Active = false;
        Assert.Same(fight, Camera.Main);
    }
}
