namespace Keepfall.LocalServer;

/// <summary>The server's only source of time. <see cref="GameServer.Skip"/> moves it.</summary>
public sealed class ServerClock(TimeProvider source, TimeSpan ahead, TimeSpan offset) : TimeProvider
{
    /// <summary>How far the clock runs ahead of its source.</summary>
    public TimeSpan Ahead { get; internal set; } = ahead;

    /// <summary>
    /// With the same offset until the next start, so that no running day is shorter or longer. Clients are told it: their days are the server's.
    /// </summary>
    public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone("server", offset, null, null);

    public override long TimestampFrequency => source.TimestampFrequency;

    public override DateTimeOffset GetUtcNow() => source.GetUtcNow() + Ahead;

    public override long GetTimestamp() => source.GetTimestamp() + (long)(Ahead.TotalSeconds * TimestampFrequency);
}
