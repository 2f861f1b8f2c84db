namespace Keepfall.LocalServer;

/// <summary>The server's only source of time. <see cref="GameServer.Skip"/> moves it.</summary>
public sealed class ServerClock(TimeProvider source) : TimeProvider
{
    /// <summary>How far the clock runs ahead of its source.</summary>
    public TimeSpan Ahead { get; internal set; }

    /// <summary>
    /// This device's, always with its offset of 1970. The client turns time stamps into times that way, and both must agree on when a day ends.
    /// </summary>
    public override TimeZoneInfo LocalTimeZone { get; } =
        TimeZoneInfo.CreateCustomTimeZone("server", source.LocalTimeZone.GetUtcOffset(DateTimeOffset.UnixEpoch), null, null);

    public override long TimestampFrequency => source.TimestampFrequency;

    public override DateTimeOffset GetUtcNow() => source.GetUtcNow() + Ahead;

    public override long GetTimestamp() => source.GetTimestamp() + (long)(Ahead.TotalSeconds * TimestampFrequency);
}
