/*
 * Starts a new server on the same save for each sign-in, with a fixed clock and time zone, and
 * checks which day the client sees and whether it may sign in again. SignIn passes the server's
 * offset and timestamp on to the client's static clock before reading the day, so the steps within
 * it depend on their order.
 */
using System.Collections;
using System.Globalization;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>The host's clock changes its zone between two starts: he travels with his save, or daylight saving begins or ends.</summary>
public sealed class JourneyTests : ServerTest
{
    const string China = "Asia/Shanghai", California = "America/Los_Angeles", Germany = "Europe/Berlin";

    [Fact]
    public void No_day_comes_twice_on_a_journey_west_and_none_is_late_on_one_east()
    {
        // 04:00 UTC is noon on the sixth in Shanghai.
        SignIn("2027-01-06T04:00Z", China, day: 6, isNew: true);
        // In California it is the evening of the fifth.
        SignIn("2027-01-06T05:00Z", California, day: 6, isNew: false);
        SignIn("2027-01-06T14:00Z", California, day: 6, isNew: false);
        // 10:00 UTC is 02:00 on the seventh in California, and the next line's 20:00 UTC is
        // already 04:00 on the eighth in Shanghai.
        SignIn("2027-01-07T10:00Z", California, day: 7, isNew: true);
        SignIn("2027-01-07T20:00Z", China, day: 8, isNew: true);
    }

    /// <summary>
    /// In March the day runs from 23:00 to 22:00 UTC, so 21:30 is still the 28th and 22:30 the
    /// 29th; in October it runs from 22:00 to 23:00 UTC.
    /// </summary>
    [Theory]
    [InlineData("2027-03-27T23:30Z", "2027-03-28T21:30Z", "2027-03-28T22:30Z", 28, 29)]
    [InlineData("2027-10-30T22:30Z", "2027-10-31T22:30Z", "2027-10-31T23:30Z", 31, 1)]
    public void Days_of_23_and_25_hours_end_at_midnight(string start, string end, string next, int day, int nextDay)
    {
        SignIn(start, Germany, day, isNew: true);
        SignIn(end, Germany, day, isNew: false);
        SignIn(next, Germany, nextDay, isNew: true);
    }

    void SignIn(string time, string zone, int day, bool isNew)
    {
        var clock = new Clock(DateTimeOffset.Parse(time, CultureInfo.InvariantCulture), TimeZoneInfo.FindSystemTimeZoneById(zone));
        // The folder stays the same for all calls in a test, which carries the save over;
        // disposing ends this server before the next one starts.
        using var server = new GameServer(new(Path.Combine(Folder, "carried"), "key") { Time = clock });
        var ann = new TestPlayer(server, "ann");
        var heart = ann.Call<Hashtable>("Heart");
        Device.Offset = TimeSpan.FromMinutes(heart.GetVal("utc_offset", 0));
        GamePara.SetServerTime(GamePara.TimeStampToTime(heart.GetVal("timestamp", 0L)));
        Assert.Equal(day, GamePara.GetServerTime().Day);
        Assert.Equal(isNew, !JExtensioon.CurrentTimeContrastTimeIsOneDay(ann.Call<Hashtable>("GetAllSignInfo").GetVal("sign_time", 0L)));
        if (isNew) ann.Call("GetSignPrize", 1, 0);
        else ann.Refused("GetSignPrize", 1, 0);
    }

    sealed class Clock(DateTimeOffset now, TimeZoneInfo zone) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => zone;

        public override DateTimeOffset GetUtcNow() => now;
    }
}
