/*
 * Pins the edges at which an absence in seconds changes its wording: 59 is still 刚刚, 60 a minute,
 * and a year counts 360 days (31,104,000 / 86,400).
 */
namespace Keepfall.Game.Tests;

public class FriendTempTests
{
    [Theory]
    [InlineData(59, "刚刚")]
    [InlineData(60, "1分钟前")]
    [InlineData(90_000, "1天前")]
    [InlineData(604_800, "1周前")]
    [InlineData(2_592_000, "1月前")]
    [InlineData(31_103_999, "11月前")]
    [InlineData(31_104_000, "1年前")]
    public void A_row_says_how_long_somebody_has_been_away(long seconds, string age) => Assert.Equal("离线:" + age, FriendTemp.OutlineTime(seconds));
}
