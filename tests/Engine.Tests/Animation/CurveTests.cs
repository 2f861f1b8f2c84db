/*
 * Checks KeyedCurve by parsing a text, sampling it with At and writing it back with ToString.
 */
namespace Keepfall.Engine.Tests;

public class CurveTests
{
    /// <summary>
    /// Two-number keys ease flat in and out: at .25, 3t² - 2t³ gives .15625, times 2 is .3125.
    /// Outside the keys the nearest end value holds, and no keys give 0.
    /// </summary>
    [Theory]
    [InlineData("0:0 1:2", 0, 0)]
    [InlineData("0:0 1:2", .5f, 1)]
    [InlineData("0:0 1:2", .25f, .3125f)]
    [InlineData("0:1 1:2", -1, 1)]
    [InlineData("0:1 1:2", 9, 2)]
    [InlineData("", 1, 0)]
    [InlineData("0,0,0,1,0,1,1,1,0,0", .3f, .3f)]
    [InlineData("0,0,0,1,2.9,1,1,1,0,0,7,7", .3f, .3f)]
    [InlineData("0,1,0,Infinity,0,1,5,0,0,0", .99f, 1)]
    [InlineData("0,0,0,0,0,0|1,4,0,0,0,0", .25f, 1)]
    [InlineData("0,0,0,2,0.5,0.5|1,0,-2,0,0.5,0.5", .5f, .75f)]
    public void Curves_run_smoothly_through_their_keys(string text, float time, float expected) =>
        Assert.Equal(expected, KeyedCurve.Parse(text).At(time), 1e-4f);

    [Fact]
    public void The_six_number_form_reads_back()
    {
        const string text = "0,1,2,3,0.25,0.5|1.5,-1,0,0,0,1";
        Assert.Equal(text, KeyedCurve.Parse(text).ToString());
        Assert.Throws<FormatException>(() => KeyedCurve.Parse("0:1 2"));
    }
}
