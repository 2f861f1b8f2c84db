namespace Keepfall.Game;

/// <summary>Counts the frames of a fight.</summary>
public sealed class FrameSync : QelSingleton<FrameSync>
{
    /// <summary>How fast a fight's time passes: 1 is as real time does, 0 stands still.</summary>
    public float newGuiderTimeScale = 1;
}
