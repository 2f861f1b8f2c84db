namespace Keepfall.Engine;

/// <summary>A custom wait, polled once a frame; the routine resumes when <see cref="KeepWaiting"/> is false.</summary>
public interface IWait
{
    bool KeepWaiting { get; }
}

/// <summary>Scaled seconds. The countdown lives in the routine, so one object can be kept and waited on again and again.</summary>
public sealed record WaitSeconds(float Seconds);

/// <summary>Seconds of real time, whatever the time scale.</summary>
public sealed record WaitRealSeconds(float Seconds);

/// <summary>Until this frame has been drawn.</summary>
public sealed class WaitEndOfFrame
{
    public static readonly WaitEndOfFrame Instance = new();
}
