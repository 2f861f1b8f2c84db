using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class AutoMotionTests : BattleTest
{
    [Fact]
    public void Wheels_of_the_right_side_turn_the_other_way()
    {
        var right = NewUnit<NFUnit>(7, new() { ["id"] = "YP_1" });
        var wheels = new[] { right, null }.Select(unit => new SceneObject("wheel", unit?.Object).Add(new AutoRotateFollowTeam { Speed = 90 })).ToArray();
        World.RunFrame(1);
        Assert.Equal([270, 90], wheels.Select(wheel => MathF.Round(wheel.Transform.LocalAngles.Z)));
    }

    [Fact]
    public void A_cloud_passes_its_marks_and_begins_again_at_home()
    {
        var marks = new[] { new Vector3(4, 0, 0), new Vector3(4, 4, 0) }.Select(place => new SceneObject("mark") { Transform = { Position = place } }.Transform).ToArray();
        var cloud = new SceneObject("cloud").Add(new CloudMove { speed = 4, paths = marks }).Transform;
        cloud.Get<CloudMove>()!.Enabled = false;
        cloud.Get<CloudMove>()!.Enabled = true;
        Assert.Equal(["2 0", "4 0", "4 2", "0 0", "2 0"], Places(5, .5));
        cloud.Object.Active = false;
        cloud.Get<CloudMove>()!.cycle = true;
        cloud.Object.Active = true;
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
        lamp.Object.Add(new AutoColor { color1 = Color.Black, Seconds = 4, Phase = 0 });
        Assert.Equal([1, .5f, 0, .5f], Enumerable.Range(0, 4).Select(_ =>
        {
            World.RunFrame(1);
            return MathF.Round(lamp.Color.R, 3);
        }));
    }
}
