/*
 * Runs the components that move, turn, resize or tint things by themselves and checks where they
 * are after frames of a set length. The objects are built in code, the World is stepped by hand,
 * and the result is read back from the transform, camera or image. Several expected lists are
 * compared with lazy sequences that run a frame per element, so their order is the order of time.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class AutoMotionTests : BattleTest
{
    [Fact]
    public void Wheels_of_the_right_side_turn_the_other_way()
    {
        var right = NewUnit<NFUnit>(7, new() { ["id"] = "YP_1" });
        // The wheel without a unit above it turns by Speed to 90 in one second; the one under the
        // unit ends at -90, which reads as 270.
        var wheels = new[] { right, null }
            .Select(unit => new SceneObject("wheel", unit?.Object).Add(new AutoRotateFollowTeam { Y = false, Z = true, Speed = 90 })).ToArray();
        World.RunFrame(1);
        Assert.Equal([270, 90], wheels.Select(wheel => MathF.Round(wheel.Transform.LocalAngles.Z)));
    }

    [Theory]
    [InlineData(360, 90, 180)]
    [InlineData(-360, 270, 180)]
    public void Eased_turns_go_the_way_of_their_speed_and_rest_in_between(float speed, float afterAThird, float afterAHalf)
    {
        var wheel = new SceneObject("wheel").Add(new AutoRotate { useTween = true, Speed = speed }).Transform;
        World.RunFrame(0);
        // The frames add up to 1/3, 1/2, 1 and 1.05 seconds. At speed 360 an even turn would stand
        // at 120 and, at the end, at 18. The remainder turns an angle rounded to 360 into 0.
        Assert.Equal([afterAThird, afterAHalf, 0, 0], new[] { 1 / 3.0, 1 / 6.0, .5, .05 }.Select(seconds =>
        {
            World.RunFrame(seconds);
            return MathF.Round(wheel.LocalAngles.Z) % 360;
        }));
    }

    [Fact]
    public void A_camera_sees_more_as_its_object_grows()
    {
        var rig = new SceneObject("rig") { Transform = { LocalScale = new(2) } };
        var camera = new SceneObject("camera", rig).Add(new Camera { HalfHeight = 4 });
        camera.Object.Add<AutoCameraSize>().GetSize();
        rig.Transform.LocalScale = new(3);
        World.RunFrame(.02);
        // The scale went from 2 to 3 after GetSize, so 4 becomes 4 × 3 / 2.
        Assert.Equal(6, camera.HalfHeight, .001);
    }

    [Fact]
    public void A_cloud_passes_its_marks_and_begins_again_at_home()
    {
        var marks = new[] { new Vector3(4, 0, 0), new Vector3(4, 4, 0) }
            .Select(place => new SceneObject("mark") { Transform = { Position = place } }.Transform).ToArray();
        var cloud = new SceneObject("cloud").Add(new CloudMove { speed = 4, paths = marks }).Transform;
        cloud.Get<CloudMove>()!.Enabled = false;
        cloud.Get<CloudMove>()!.Enabled = true;
        // Speed 4 makes 2 units a frame. The fourth frame would reach the last mark at 4 4, but
        // without cycle the cloud is home again at once.
        Assert.Equal(["2 0", "4 0", "4 2", "0 0", "2 0"], Places(5, .5));
        cloud.Object.Active = false;
        cloud.Get<CloudMove>()!.cycle = true;
        cloud.Object.Active = true;
        // With cycle a leg takes two frames, a quarter of a second, whatever its length: the way
        // home is 5.66 long, the others 4.
        Assert.Equal(["2 0", "4 0", "4 2", "4 4", "2 2", "0 0"], Places(6, .125));

        string[] Places(int steps, double seconds)
        {
            World.RunFrame(0);
            return [.. Enumerable.Range(0, steps).Select(_ =>
            {
                World.RunFrame(seconds);
                return $"{cloud.Position.X:0} {cloud.Position.Y:0}";
            })];
        }
    }

    [Fact]
    public void A_lamp_goes_from_one_colour_to_the_other_and_back()
    {
        var lamp = new SceneObject("lamp", new UiRect()).Add<Image>();
        lamp.Object.Add(new AutoColor { color1 = Color.Black, rate = MathF.PI / 2 });
        // At this rate a full swing takes four seconds, and the values fit (1 + sin(rate ×
        // seconds)) / 2.
        Assert.Equal([1, .5f, 0, .5f], Enumerable.Range(0, 4).Select(_ =>
        {
            World.RunFrame(1);
            return MathF.Round(lamp.Color.R, 3);
        }));
    }
}
