/*
 * Pins down the conventions of Transform: the order in which angles turn, how they read back, how
 * a child's place follows from its parents, and when the changed mark is set. Most comparisons go
 * through Near, which allows for rounding; where Assert.Equal is used on vectors the result must
 * be exact.
 */
using System.Numerics;

namespace Keepfall.Engine.Tests;

public class TransformTests : WorldTest
{
    static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 1e-3f, $"expected {expected}, got {actual}");

    [Theory]
    [InlineData(0, 180, 0)]
    [InlineData(0, 0, 90)]
    [InlineData(0, 90, 0)]
    [InlineData(20, 40, 300)]
    [InlineData(350, 200, 10)]
    public void Angles_read_back_as_they_were_set(float x, float y, float z)
    {
        var transform = new SceneObject("a").Transform;
        transform.LocalAngles = new(x, y, z);
        Near(new(x, y, z), transform.LocalAngles);
        if (x == 0) Assert.Equal(new Vector3(x, y, z), transform.LocalAngles);
    }

    [Fact]
    public void Z_turns_first_then_x_then_y()
    {
        var transform = new SceneObject("a").Transform;
        // Z takes right to (0, 1, 0), which the yaw leaves alone. With the yaw first, right would
        // end at (0, 0, -1).
        transform.LocalAngles = new(0, 90, 90);
        Near(new(0, 1, 0), transform.Right);
        Near(new(1, 0, 0), transform.Forward);
    }

    [Fact]
    public void Facing_the_other_way_is_a_yaw_of_exactly_180()
    {
        var transform = new SceneObject("a").Transform;
        transform.Right = new(-1, 0, 0);
        Assert.Equal(new Vector3(0, 180, 0), transform.LocalAngles);
        // A roll of 180 would point right the same way but turn up to (0, -1, 0).
        Near(new(0, 1, 0), transform.Up);
    }

    [Fact]
    public void World_places_follow_the_parents_and_can_be_kept_when_changing_them()
    {
        var parent = new SceneObject("p");
        parent.Transform.LocalPosition = new(10, 0, 0);
        parent.Transform.LocalAngles = new(0, 180, 0);
        parent.Transform.LocalScale = new(2, 2, 2);
        var child = new SceneObject("c", parent);
        child.Transform.LocalPosition = new(1, 3, 0);
        // Scale, turn, move: (1, 3, 0) becomes (2, 6, 0), then (-2, 6, 0), then (8, 6, 0).
        Near(new(8, 6, 0), child.Transform.Position);
        Near(new(1, 3, 0), parent.Transform.PointFromWorld(new(8, 6, 0)));
        child.SetParent(null, keepWorld: true);
        Near(new(8, 6, 0), child.Transform.LocalPosition);
        Near(new(0, 180, 0), child.Transform.LocalAngles);
        Near(new(2, 2, 2), child.Transform.LocalScale);
        child.SetParent(parent);
        // Without keepWorld the local (8, 6, 0) stays and is read anew under the parent: (16, 12,
        // 0), (-16, 12, 0), (-6, 12, 0).
        Near(new(-6, 12, 0), child.Transform.Position);
    }

    [Fact]
    public void The_changed_mark_tells_of_moves_above()
    {
        var parent = new SceneObject("p");
        var child = new SceneObject("c", parent).Transform;
        // Starts at 1 so that each round really moves the parent, and repeats to show that a
        // cleared mark is set again.
        for (var i = 1; i < 4; i++)
        {
            child.Changed = false;
            Assert.False(child.Changed);
            parent.Transform.LocalPosition = new(i, 0, 0);
            Assert.True(child.Changed);
        }
    }
}
