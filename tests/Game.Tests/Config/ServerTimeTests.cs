/*
 * Checks the clock that GamePara keeps for the server, its time stamps in whole seconds and the
 * text for how long ago something was. The expected values are read from Device.Now again after
 * the clock is set, so the device's clock must stand still within a test.
 */
namespace Keepfall.Game.Tests;

public sealed class ServerTimeTests : WorldTest
{
    [Fact]
    public void The_servers_clock_runs_on_from_its_last_answer()
    {
        GamePara.SetServerTime(Device.Now.AddHours(-3));
        Assert.Equal(Device.Now.AddHours(-3), GamePara.GetServerTime());
        Assert.Equal(GamePara.TimeToTimeStamp(Device.Now.AddHours(-3)), GamePara.GetServerTimeTick());
    }

    [Fact]
    public void A_time_stamp_is_a_reading_without_its_fraction()
    {
        var time = new DateTime(2031, 4, 5, 6, 7, 8, 900);
        Assert.Equal(new DateTime(2031, 4, 5, 6, 7, 8), GamePara.TimeStampToTime(GamePara.TimeToTimeStamp(time)));
        // Half a second before stamp 0 still gives 0: the fraction is cut toward zero, not down to
        // -1.
        Assert.Equal(0, GamePara.TimeToTimeStamp(GamePara.TimeStampToTime(0).AddSeconds(-0.5)));
        Assert.Equal(new DateTime(1931, 4, 5), GamePara.TimeStampToTime(GamePara.TimeToTimeStamp(new(1931, 4, 5))));
        // The first of all days, as seen from the far west.
        Assert.Equal(DateTime.MinValue, GamePara.TimeStampToTime(GamePara.TimeToTimeStamp(DateTime.MinValue) - 12 * 3600));
    }

    /// <summary>
    /// A minute short of six hours reads as 5 hours, since the remainder is dropped. Below one
    /// second, or for a time still to come, the text is empty.
    /// </summary>
    [Theory]
    [InlineData(3 * 86400, "1天前")]
    [InlineData(6 * 3600 - 60, "5小时前")]
    [InlineData(60.5, "1分钟前")]
    [InlineData(59.5, "59秒钟前")]
    [InlineData(0.1, "")]
    [InlineData(-500, "")]
    public void How_long_ago_is_told_in_its_largest_unit(double seconds, string text) =>
        Assert.Equal(text, GamePara.GetOfflineHowLongStr(GamePara.GetServerTime().AddSeconds(-seconds)));
}
