/*
 * Checks the ballistics and small number helpers of MathTool. The aiming tests don't compare with
 * stored velocities: they put the velocity found into Flight, which works out the path on its own,
 * and look whether it meets the target.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public class MathToolTests
{
    const float G = 9.8f;

    /// <summary>
    /// Position after the given time with gravity pulling down. Dividing the distance x by speed.X
    /// gives the time at which the shot is above or below the target, also for shots to the left,
    /// where both are negative.
    /// </summary>
    static Vector2 Flight(Vector2 from, Vector2 speed, float time) => from + speed * time - new Vector2(0, G * time * time / 2);

    [Theory]
    [InlineData(10, 2)]
    [InlineData(-8, -3)]
    public void Both_arcs_hit_the_target_at_the_given_speed(float x, float y)
    {
        Vector2 from = new(3, 1), to = from + new Vector2(x, y);
        // Gravity is passed as -G here and as G further down with equal results, so its sign must
        // not matter.
        var found = MathTool.ParabolicInitialVelocity(from, to, -G, 15);
        Assert.Equal(2, found.Count);
        foreach (var speed in found)
        {
            Assert.Equal(15, speed.Length(), .01f);
            Assert.True(Vector2.Distance(to, Flight(from, speed, x / speed.X)) < .01f);
        }
        // The flat arc comes first, being the faster one sideways. ParabolicInitSpeed picks it
        // with false and the high arc with true.
        Assert.True(MathF.Abs(found[0].X) > MathF.Abs(found[1].X));
        Assert.Equal(found, [MathTool.ParabolicInitSpeed(from, to, G, 15, false), MathTool.ParabolicInitSpeed(from, to, G, 15, true)]);
    }

    /// <summary>
    /// At speed 4 a level shot reaches 16 / 9.8, about 1.6, so these targets are far out of range.
    /// Level ones get 45 degrees, and ones far enough below get the straight line: a drop of 1 over
    /// 1000 is -.0573 degrees.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 45)]
    [InlineData(-100, 0, 135)]
    [InlineData(100, -100, -45)]
    [InlineData(100, -.2f, 49)]
    [InlineData(1000, -1, -.0573f)]
    public void Out_of_reach_the_shot_goes_toward_the_target_at_full_speed(float x, float y, float degrees)
    {
        var speed = Assert.Single(MathTool.ParabolicInitialVelocity(default, new(x, y), G, 4));
        Assert.Equal(4, speed.Length(), .001f);
        Assert.Equal(degrees, MathF.Atan2(speed.Y, speed.X) * 180 / MathF.PI, .1f);
    }

    [Theory]
    [InlineData(5, 2, 6)]
    [InlineData(-5, -2, 6)]
    [InlineData(5, 2, -9)]
    public void A_flight_by_height_peaks_there_and_hits(float x, float y, float height)
    {
        var speed = MathTool.ParabolicInitialVelocityWithHeight(default, new(x, y), G, height);
        // The peak can't lie below the target: a height of -9 is raised to the target's 2.
        Assert.Equal(Math.Max(height, 2), speed.Y * speed.Y / (2 * G), .001f);
        Assert.Equal(y, Flight(default, speed, x / speed.X).Y, .001f);
    }

    [Fact]
    public void Roots_come_smaller_first_or_not_at_all()
    {
        Assert.Equal([1f, 3f], MathTool.QuadraticEquation(1, -4, 3)!);
        // A double root is given twice, so a result that isn't null has two entries.
        Assert.Equal([-1f, -1f], MathTool.QuadraticEquation(1, 2, 1)!);
        Assert.Null(MathTool.QuadraticEquation(1, 0, 1));
    }

    /// <summary>
    /// Longs and doubles are refused, not converted, and the value read is then 0.
    /// </summary>
    [Theory]
    [InlineData(1f, true, 1)]
    [InlineData(2, true, 2)]
    [InlineData((byte)3, true, 3)]
    [InlineData(4L, false, 0)]
    [InlineData(5d, false, 0)]
    [InlineData(null, false, 0)]
    public void Only_floats_ints_and_bytes_are_numbers(object? value, bool known, float number)
    {
        Assert.Equal(known, MathTool.IsNumber(value));
        Assert.Equal(known, MathTool.IsNumber2(value, out var read));
        Assert.Equal(number, read);
    }
}
