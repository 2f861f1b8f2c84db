namespace Keepfall.Game.Tests;

/// <summary>A clock that moves only when a test says so.</summary>
public sealed class VirtualTime : TimeProvider
{
    public long Milliseconds { get; private set; }

    public override long TimestampFrequency => 1000;

    public override long GetTimestamp() => Milliseconds;

    public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch.AddMilliseconds(Milliseconds);

    public void Advance(int milliseconds) => Milliseconds += milliseconds;
}
