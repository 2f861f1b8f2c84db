namespace Keepfall.Game;

/// <summary>The smoothed round-trip time of a connection and the resulting retransmission time-out, all in ms.</summary>
public sealed class RoundTripEstimate
{
    public const int MaxTimeout = 5000;
    public const int MinTimeout = 50;

    /// <summary>Smoothed round-trip time.</summary>
    public int ARTT { get; private set; } = 400;

    /// <summary>Smoothed deviation from it.</summary>
    public int DRTT { get; private set; } = 100;

    public int Timeout { get; private set; } = 400;

    public void ResetTimeOut(int sample)
    {
        var deviation = Math.Abs(ARTT - sample);
        ARTT = (7 * ARTT >> 3) + (sample >> 3);
        DRTT = (deviation >> 2) + (3 * DRTT >> 2);
        Timeout = Math.Clamp(ARTT + 4 * DRTT, MinTimeout, MaxTimeout);
    }

    /// <summary>Milliseconds before a packet is resent. They double each time.</summary>
    public int RetryAfter(int retryTimes) => Math.Min(Timeout << Math.Min(retryTimes, 8), MaxTimeout);
}
