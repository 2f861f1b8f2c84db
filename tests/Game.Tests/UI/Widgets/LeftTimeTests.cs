
/*
 * Checks how a remaining time is written with at most showCount units, beginning with the largest
 * that isn't zero. Zero hours are skipped, but minutes are written even at 0, so two days and half
 * an hour read 2天30分.
 */
namespace Keepfall.Game.Tests;

public sealed class LeftTimeTests : WorldTest
{
    [Theory]
    [InlineData("1.05:03:00", 2, "1天5小时")]
    [InlineData("2.00:30:00", 2, "2天30分")]
    [InlineData("1.00:00:00", 2, "1天0分")]
    [InlineData("05:00:00", 2, "5小时0分")]
    [InlineData("00:03:07", 2, "3分7秒")]
    [InlineData("00:00:07", 2, "0分7秒")]
    [InlineData("00:03:07", 1, "3分")]
    [InlineData("1.05:03:02", 4, "1天5小时3分2秒")]
    [InlineData("-00:00:30", 2, "0分")]
    [InlineData("-00:01:30", 2, "")]
    public void It_shows_the_largest_units(string left, int units, string shown)
    {
        var label = new SceneObject("text", new UiRect());
        var time = label.Add(new LeftTime { text = label.Add<Text>(), showCount = units });
        // Sets another time first, so that the empty text of the last case must really replace
        // something.
        time.SetVal(TimeSpan.FromDays(9));
        time.SetVal(TimeSpan.Parse(left));
        Assert.Equal(shown, time.text.Text);
    }
}
