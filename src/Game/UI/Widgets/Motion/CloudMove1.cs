namespace Keepfall.Game;

/// <summary>A <see cref="CloudMove"/> that drifts back to its start, taking the same time for every leg.</summary>
public sealed class CloudMove1 : CloudMove
{
    public CloudMove1() => cycle = true;
}
