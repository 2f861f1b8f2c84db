/*
 * Checks the geometry of a spline of joined cubic curves, and then the page on which its points
 * are dragged. Most tests lay out control points with Set and change them through the spline's
 * methods, which must keep neighbouring points in step. Neighbouring curves share an end point, so
 * n curves have 3n + 1 points, and points 0, 3, 6 and so on are the ones the curve passes through.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class BezierSplineTests : WidgetPageTest
{
    readonly BezierSpline spline = new SceneObject("path").Add<BezierSpline>();

    static Vector3 V(float x, float y = 0) => new(x, y, 0);

    /// <summary>
    /// Gives one mode to each point the curve passes through, all of them the enum's zero value: 7
    /// points make 7 / 3 + 1 = 3 modes. Call it before anything else, as it replaces both arrays.
    /// </summary>
    void Set(params Vector3[] points) => (spline.points, spline.modes) = ([.. points], [.. new BezierControlPointMode[points.Length / 3 + 1]]);

    [Fact]
    public void Places_are_found_by_share_and_by_distance()
    {
        // Straight, 3 and 6 long
        Set(V(0), V(1), V(2), V(3), V(5), V(7), V(9));
        spline.Transform.Position = V(0, 10);
        float[] shares = [-1, 0, .25f, .5f, 1, 7], distances = [-1, 0, 1.5f, 3, 6, 9, 10.5f];
        // Shares are clamped to 0 and 1 and divided evenly among the curves, not by length: .25 is
        // the middle of the first curve, and .5 is its end although only a third of the way is
        // done.
        Assert.Equal([0, 0, 1.5f, 3, 9, 9], shares.Select(t => MathF.Round(spline.GetPoint(t).X, 3)));
        // Distances below 0 stay at the start, while those from the full length of 9 on begin
        // again, so 10.5 is the same as 1.5.
        Assert.Equal([0, 0, 1.5f, 3, 6, 0, 1.5f], distances.Select(d => MathF.Round(spline.GetPointForSpeed(d).X, 3)));
        Assert.Equal((10, V(1)), (spline.GetPoint(.3f).Y, spline.GetDirectionForSpeed(2)));
        // Three coordinates for each of the 7 points, then the lengths of the two curves.
        Assert.Equal("0,0,0,1,0,0,2,0,0,3,0,0,5,0,0,7,0,0,9,0,0,3,6", spline.ToString());
    }

    [Theory]
    [InlineData(BezierControlPointMode.Free, 4, 0)]
    [InlineData(BezierControlPointMode.Aligned, 3, -1)]
    [InlineData(BezierControlPointMode.Mirrored, 3, -2)]
    public void The_other_handle_follows_as_the_mode_says(BezierControlPointMode mode, float x, float y)
    {
        Set(V(0), V(1), V(2), V(3), V(4), V(7), V(9));
        spline.SetControlPoint(4, V(4));
        spline.modes[1] = mode;
        spline.SetControlPoint(2, V(3, 2));
        // Handle 2 now stands 2 above point 3. Free leaves handle 4 alone, Aligned turns it to the
        // opposite side at its old length of 1, and Mirrored takes over the length of 2 as well.
        Assert.Equal(V(x, y), spline.points[4]);
        spline.SetControlPoint(3, V(10, 10));
        // Point 3 moved by (7, 10) and took both its handles along.
        Assert.Equal((V(10, 12), V(x + 7, y + 10)), (spline.points[2], spline.points[4]));
    }

    [Fact]
    public void A_loop_stays_closed()
    {
        Set(V(0), V(1), V(2), V(3), V(4), V(5), V(6));
        spline.Loop = true;
        Assert.Equal(V(0), spline.points[^1]);
        spline.SetControlPoint(6, V(0, 5));
        // The first and last points are one place in a loop, so moving point 6 up by 5 moves point
        // 0 and the handles on both sides of the seam.
        Assert.Equal((V(0, 5), V(1, 5), V(5, 5)), (spline.points[0], spline.points[1], spline.points[5]));
        spline.SetControlPointMode(0, BezierControlPointMode.Mirrored);
        spline.SetControlPoint(1, V(2, 6));
        // Mirrored across the seam: 2 × (0, 5) - (2, 6) = (-2, 4).
        Assert.Equal(V(-2, 4), spline.points[5]);
        spline.AddCurve();
        Assert.Equal((3, V(0, 5)), (spline.CurveCount, spline.points[^1]));
    }

    [Fact]
    public void Curves_come_and_go_at_any_point()
    {
        Set(V(0), V(1), V(2), V(3), V(4), V(5), V(6));
        spline.InsertCurve(1);
        // The new point halves the first curve, which ran from 0 to 3.
        Assert.Equal((3, V(1.5f)), (spline.CurveCount, spline.points[3]));
        spline.DeleteCurve(2);
        Assert.Equal((2, V(3)), (spline.CurveCount, spline.points[3]));
        spline.DeleteCurve(3);
        spline.DeleteCurve(1);
        // The numbers fit passing points counted from one: 2 took away the 1.5 put in above, and 3
        // the end at 6. Asking for 1 then changes nothing, since a single curve is left.
        Assert.Equal((1, V(3)), (spline.CurveCount, spline.points[^1]));
    }

    [Fact]
    public void Points_are_dragged_on_the_page()
    {
        var page = Open("splines");
        var path = page.Child("path")!.Get<BezierSpline>()!;
        var knob = page.FindAllBelow<SplineKnob>()[3];
        Hand.Drag(knob.Object, new(100, 0));
        Hand.Release();
        Assert.Equal((0, 0), (MathF.Round(path.points[3].X, 1), MathF.Round(path.points[3].Y, 1)));
        Click(page, "delete");
        // Seven knobs are the points of two curves.
        Assert.Equal(7, page.FindAllBelow<SplineKnob>().Count);
    }
}
