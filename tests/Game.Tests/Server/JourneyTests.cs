using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>The host takes his save from one zone to another.</summary>
public sealed class JourneyTests : ServerTest
{
    static readonly DateTimeOffset noonInTheEast = new(2027, 1, 6, 12, 0, 0, TimeSpan.FromHours(8));

    [Fact]
    public void No_day_comes_twice_on_a_journey_west_and_none_is_late_on_one_east()
    {
        SignIn(day: 6, hoursLater: 0, zone: 8, isNew: true);
        // At home it is the evening of the fifth.
        SignIn(day: 6, hoursLater: 1, zone: -8, isNew: false);
        SignIn(day: 6, hoursLater: 10, zone: -8, isNew: false);
        SignIn(day: 7, hoursLater: 30, zone: -8, isNew: true);
        SignIn(day: 8, hoursLater: 40, zone: 8, isNew: true);
    }

    void SignIn(int day, int hoursLater, int zone, bool isNew)
    {
        using var server = new GameServer(new(Path.Combine(Folder, "carried"), "key") { Time = new Clock(noonInTheEast.AddHours(hoursLater), zone) });
        var ann = new TestPlayer(server, "ann");
        var heart = ann.Call<Hashtable>("Heart");
        Device.Offset = TimeSpan.FromMinutes(heart.GetVal("utc_offset", 0));
        GamePara.SetServerTime(GamePara.TimeStampToTime(heart.GetVal("timestamp", 0L)));
        Assert.Equal(day, GamePara.GetServerTime().Day);
        Assert.Equal(isNew, !JExtensioon.CurrentTimeContrastTimeIsOneDay(ann.Call<Hashtable>("GetAllSignInfo").GetVal("sign_time", 0L)));
        if (isNew) ann.Call("GetSignPrize", 1, 0);
        else ann.Refused("GetSignPrize", 1, 0);
    }

    sealed class Clock(DateTimeOffset now, int hours) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(hours), null, null);

        public override DateTimeOffset GetUtcNow() => now.ToUniversalTime();
    }
}
