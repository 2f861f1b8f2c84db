/*
 * Turns waitTime, in seconds, into an unscaled tween wait of whole milliseconds.
 */
namespace Keepfall.Game;

/// <summary>Waits in real time, even while the game is paused.</summary>
public sealed class VEffectWaitTime : VEffectBase
{
    public float waitTime;

    public override ValueTask Play()
    {
        // 0.0004 seconds rounds to 0 and completes at once; a negative time throws from Play
        // itself.
        var milliseconds = MathF.Round(waitTime * 1000, MidpointRounding.AwayFromZero);
        ArgumentOutOfRangeException.ThrowIfNegative(milliseconds, nameof(waitTime));
        return milliseconds == 0 ? default : Tween.Wait(milliseconds / 1000).Unscaled().Over();
    }

    public override string GetName() => $"等待时间 {waitTime}秒";
}
