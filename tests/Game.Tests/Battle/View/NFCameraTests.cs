/*
 * Checks how the camera fits its view to the window, shakes, and looks from behind. Each test
 * calls MyStart before it looks at anything, and the window gets its size before that. The eye
 * begins at a depth of -5, the place to which a shake has to return.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class NFCameraTests : WorldTest
{
    readonly NFCamera camera;

    public NFCameraTests()
    {
        var eye = new SceneObject("camera");
        eye.Transform.LocalPosition = new(0, 0, -5);
        eye.Add(new Camera { IsMain = true });
        camera = eye.Add<NFCamera>();
    }

    /// <summary>
    /// The half height is a fixed width divided by the aspect ratio, which is cut to two decimals:
    /// 1920 / 1080 counts as 1.77, not 1.78. The larger width of 1620 applies at 2.16 but not yet
    /// at 2.13.
    /// </summary>
    [Theory]
    [InlineData(960, 1080, 1334f / 74 / .88f)]
    [InlineData(1024, 768, 500f / 37)]
    [InlineData(1920, 1080, 1334f / 74 / 1.77f)]
    [InlineData(2400, 1125, 1334f / 74 / 2.13f)]
    [InlineData(2436, 1125, 1620f / 74 / 2.16f)]
    [InlineData(3440, 1440, 1620f / 74 / 2.38f)]
    public void The_view_is_as_wide_as_the_scenery_whatever_the_window(int width, int height, float size)
    {
        Screen.Resize(width, height);
        camera.MyStart(false);
        Assert.Equal(size, camera.cam.HalfHeight, .0001);
        Assert.Equal(camera.cameraRange.Height, size * 2, .001);
    }

    [Fact]
    public void Only_a_stronger_shake_takes_the_place_of_another_and_all_end_where_they_began()
    {
        camera.MyStart(false);
        camera.ScreenShake(2, .4f);
        World.RunFor(.1);
        Assert.NotEqual(new Vector3(0, 0, -5), camera.Transform.Position);
        camera.ScreenShake(1, 5);
        camera.ScreenShake(3, .2f);
        // The shake of level 3 lasts .2 s, so it is over by now and the level is back at 0.
        World.RunFor(.3);
        Assert.Equal((0, new Vector3(0, 0, -5)), (camera.nowScreenShakeLevel, camera.Transform.Position));
    }

    [Fact]
    public void From_behind_the_right_side_is_seen_on_the_left()
    {
        camera.MyStart(true);
        Assert.True(camera.cam.WorldToViewport(new(10, 0, 0)).X < .5f);
        Assert.False(NFCamera.FacesRight(new SceneObject("left hero").Transform));
    }
}
