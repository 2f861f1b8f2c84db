namespace Keepfall.Tests;

/// <summary>Stands still at noon of the same Wednesday on every machine.</summary>
public sealed class NoonClock(TimeZoneInfo zone) : TimeProvider
{
    readonly DateTimeOffset noon = TimeZoneInfo.ConvertTimeToUtc(new(2027, 1, 6, 12, 0, 0), zone);

    public override TimeZoneInfo LocalTimeZone => zone;

    public override DateTimeOffset GetUtcNow() => noon;
}
