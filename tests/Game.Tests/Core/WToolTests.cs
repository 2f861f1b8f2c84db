/*
 * Checks the countdown texts, opening hours, scale motions and text fade of the core helpers. The
 * text tests compare plain input with output. The motion tests start a tween or routine and then
 * step the world with RunFor, so each check belongs to a given number of simulated seconds.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public class WToolTests : WorldTest
{
    [Theory]
    [InlineData(3725, "01:02:05")]
    [InlineData(0, "00:00:00")]
    [InlineData(360000, "100:00:00")]
    public void Countdowns_have_two_digits_at_least(int seconds, string text) => Assert.Equal(text, WTool.GetTime(seconds));

    /// <summary>
    /// Units of zero are left out and do not use up the count: one day, no hours, 5 minutes and 3
    /// seconds at count 2 give days and minutes.
    /// </summary>
    [Theory]
    [InlineData("2.03:00:09", 2, "2天3小时")]
    [InlineData("1.00:05:03", 2, "1天5分钟")]
    [InlineData("00:07:09", 2, "7分钟9秒")]
    [InlineData("00:07:09", 0, "")]
    [InlineData("-00:07:09", 2, "")]
    public void The_first_units_tell_the_time_left(string span, int count, string text) =>
        Assert.Equal(text, WTool.DealRemainTime(TimeSpan.Parse(span, null), count));

    [Fact]
    public void Opening_hours_are_todays_to_the_minute()
    {
        var (start, end) = WTool.ParseTimetype("10:20-23:59");
        Assert.Equal(Device.Now.Date.Add(new(10, 20, 0)), start);
        Assert.Equal(Device.Now.Date.Add(new(23, 59, 0)), end);
    }

    [Fact]
    public void Motions_end_where_they_began()
    {
        var place = new SceneObject("icon").Transform;
        place.LocalScale = new(.5f);
        place.Breathe(new(.4f), 2, 1, .2f, loop: -1);
        World.RunFor(.5);
        Assert.NotEqual(new(.5f), place.LocalScale);
        place.StopTween();
        Assert.Equal(new(.5f), place.LocalScale);

        // The three times add up to 0.5 s, so 0.25 s falls in the middle and 0.55 s after the end.
        place.GrowOnce(Vector3.One, .2f, .2f, .1f);
        World.RunFor(.25);
        Assert.Equal(Vector3.One, place.LocalScale);
        World.RunFor(.3);
        Assert.Equal(new(.5f), place.LocalScale);
    }

    [Fact]
    public void A_text_fades_and_goes()
    {
        var text = new SceneObject("tip", new UiRect()).Add<Text>();
        text.StartRoutine(text.TT(1));
        World.RunFor(.5);
        Assert.Equal(.4f, text.Color.A, .02f);
        World.RunFor(.6);
        Assert.True(text.Destroyed);
    }
}
