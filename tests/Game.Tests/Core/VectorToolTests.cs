/*
 * Checks angles, rotations, the meeting of a line and a plane, and flat overlap of boxes. The
 * cases pin down the signs and edge values that callers depend on, with small tolerances for
 * rounding.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public class VectorToolTests
{
    /// <summary>
    /// From right to up is counter-clockwise and gives -90. A vector of length zero gives 90, and
    /// equal vectors must give 0 even when rounding pushes their cosine past 1.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 1, -90)]
    [InlineData(0, 1, 1, 0, 90)]
    [InlineData(1, 0, 2, 0, 0)]
    [InlineData(1, 0, -3, 0, 180)]
    [InlineData(0, 0, 1, 0, 90)]
    [InlineData(.3f, .7f, .3f, .7f, 0)]
    public void Angles_are_negative_counter_clockwise(float x1, float y1, float x2, float y2, float angle) =>
        Assert.Equal(angle, VectorTool.GetAngle(new Vector2(x1, y1), new Vector2(x2, y2)), .05f);

    [Fact]
    public void The_two_rotations_turn_opposite_ways()
    {
        // Rotate turns counter-clockwise and ignores the length of its axis; RotationMatrix turns
        // clockwise by the same angle.
        Assert.True(Vector2.Distance(new(0, 1), Vector2.UnitX.Rotate(90, Vector3.UnitZ * 5)) < 1e-5f);
        Assert.True(Vector2.Distance(new(0, -1), Vector2.UnitX.RotationMatrix(90)) < 1e-5f);
        Assert.True(Vector3.Distance(Vector3.UnitY, Vector3.Transform(Vector3.UnitX, Quaternion.Identity.SetZ(90))) < 1e-5f);
    }

    [Fact]
    public void A_line_meets_a_plane_whatever_the_length_of_its_direction()
    {
        // The line runs along z from (1, 2, -5), so it keeps x and y and meets the plane at z = 4.
        // Neither the length 30 nor the normal facing the other way matters.
        var hit = VectorTool.GetIntersectWithLineAndPlane(new(1, 2, -5), new(0, 0, 30), -Vector3.UnitZ, new(9, 9, 4));
        Assert.Equal(new(1, 2, 4), hit);
    }

    /// <summary>
    /// The scale widens only one box: its half width 1 times the scale, plus 1 for the other, is
    /// the reach. That makes 2 at scale 1, 3 at scale 2 and 1 at scale 0.
    /// </summary>
    [Theory]
    [InlineData(2, 1, true)]
    [InlineData(2.1f, 1, false)]
    [InlineData(2.9f, 2, true)]
    [InlineData(.9f, 0, true)]
    [InlineData(1.1f, 0, false)]
    public void Boxes_that_touch_overlap_whatever_their_depth(float x, float scale, bool overlap)
    {
        var size = new Vector3(2, 2, 1);
        Assert.Equal(overlap, new Box(new(x, 0, 90), size).Intersects2D(new Box(default, size), scale));
    }
}
