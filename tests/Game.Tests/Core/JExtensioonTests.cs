/*
 * Checks the helpers for durations, shortened numbers and days. The day helpers go by the server's
 * clock and not the device's, so their test sets the two three days apart.
 */
namespace Keepfall.Game.Tests;

public class JExtensioonTests : WorldTest
{
    /// <summary>
    /// Minutes are worded differently when no hour stands before them. Whole days are not told, so
    /// 86400 seconds give an empty text.
    /// </summary>
    [Theory]
    [InlineData(3661, "1小时1分1秒")]
    [InlineData(61, "1分钟1秒")]
    [InlineData(3600, "1小时")]
    [InlineData(86400, "")]
    public void Durations_read_as_text(int seconds, string text) => Assert.Equal(text, JExtensioon.GetTimeString(seconds));

    /// <summary>
    /// 12500 is 1.25万 and reads 1.2, not 1.3. Negative numbers stay as they are, however large.
    /// </summary>
    [Theory]
    [InlineData(-20000, "-20000")]
    [InlineData(9999, "9999")]
    [InlineData(10000, "1万")]
    [InlineData(12500, "1.2万")]
    [InlineData(15000, "1.5万")]
    [InlineData(123456789, "1.2亿")]
    public void Large_numbers_are_shortened(int value, string text) => Assert.Equal(text, JExtensioon.ValueToUnit(value));

    /// <summary>
    /// Results above 24 are on the next day: after 18 o'clock the next is 12 + 24 = 36. An hour
    /// that has just struck counts as past, and the hours may come unsorted.
    /// </summary>
    [Theory]
    [InlineData(13, new[] { 12, 18 }, 18)]
    [InlineData(19, new[] { 12, 18 }, 36)]
    [InlineData(11, new[] { 18, 12 }, 18)]
    [InlineData(12, new[] { 12 }, 36)]
    public void The_next_refresh_is_the_first_hour_still_to_come(int now, int[] hours, int next)
    {
        var day = new DateTime(2025, 3, 30);
        Assert.Equal(day.AddHours(next), JExtensioon.GetLatelyTime(day.AddHours(now), hours));
    }

    [Fact]
    public void Days_are_those_of_the_server()
    {
        var today = Device.Now.Date;
        GamePara.SetServerTime(today.AddDays(3).AddHours(12));
        // Days are counted with the current one included: later today is 1, and three days back is
        // 4.
        Assert.Equal(1, JExtensioon.CurrentOverTimeForDay(today.AddDays(3).AddHours(23)));
        Assert.Equal(4, JExtensioon.CurrentOverTimeForDay(today));
        Assert.True(JExtensioon.CurrentTimeContrastTimeIsOneDay(today.AddDays(3)));
        Assert.True(new[] { TimeSpan.FromHours(11), TimeSpan.FromHours(13) }.CurrentTimeInTimeSpan());
        Assert.False(new[] { TimeSpan.FromHours(13), TimeSpan.FromHours(14) }.CurrentTimeInTimeSpan());
    }
}
