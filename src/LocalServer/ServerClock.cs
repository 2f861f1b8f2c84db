namespace Keepfall.LocalServer;

/// <summary>The server's only source of time. <see cref="GameServer.Skip"/> moves it.</summary>
public sealed class ServerClock(TimeProvider source) : TimeProvider
{
    /// <summary>How far the clock runs ahead of its source.</summary>
    public TimeSpan Ahead { get; internal set; }

    public override TimeZoneInfo LocalTimeZone => source.LocalTimeZone;

    public override DateTimeOffset GetUtcNow() => source.GetUtcNow() + Ahead;
}
