/*
 * Runs swinging and drifting components for exact stretches of time and compares the transform
 * with values worked out by hand. What the rhythms add must stay apart from moves that other code
 * makes meanwhile.
 */
using System.Numerics;

namespace Keepfall.Engine.Tests;

public class AmbientTests : WorldTest
{
    [Fact]
    public void Rhythms_come_on_top_of_other_moves_and_leave_nothing_behind()
    {
        var boat = new SceneObject("boat");
        boat.Transform.LocalPosition = new(5, 0, 0);
        var bob = boat.Add(new Bob { By = new(0, 4), Seconds = 1, Phase = 0 });
        var sway = boat.Add(new Sway { Degrees = 10, Seconds = 1, Phase = 0 });
        var breathe = boat.Add(new Breathe { By = new(.5f), Seconds = 1, Phase = 0 });
        World.RunFor(.24);
        boat.Transform.LocalPosition += new Vector3(0, 100, 0);
        boat.Transform.LocalScale *= 2;
        // This frame completes .25 seconds, a quarter of the one-second rhythm, where each swing
        // is at its peak: 4 up, 10 degrees, and half again the size, so a doubled scale of 2
        // becomes 3.
        World.RunFrame(.01);
        Near(new(5, 104, 0), boat.Transform.LocalPosition);
        Near(new(0, 0, 10), boat.Transform.LocalAngles);
        Near(new(3, 3, 2), boat.Transform.LocalScale);
        bob.Enabled = sway.Enabled = breathe.Enabled = false;
        Near(new(5, 100, 0), boat.Transform.LocalPosition);
        Near(new(2), boat.Transform.LocalScale);
        // The angle may read as nearly 360 instead of 0, so the shortest way between them is
        // compared.
        Assert.Equal(0, Angles.Shortest(0, boat.Transform.LocalAngles.Z), .01f);
    }

    [Fact]
    public void Clouds_come_in_again_on_the_other_side()
    {
        var cloud = new SceneObject("cloud");
        cloud.Transform.LocalPosition = new(95, 7, 0);
        cloud.Add(new Drift { Speed = new(100, 0), Reach = new(100, 0) });
        // The cloud gets to 95 + 10 = 105, which is 5 past its reach of 100, and so comes in 5
        // beyond the other edge, at -95.
        World.RunFor(.1);
        Near(new(-95, 7, 0), cloud.Transform.LocalPosition);
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < .02f, $"expected {expected}, got {actual}");
}
