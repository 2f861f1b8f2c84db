namespace Keepfall.Game;

/// <summary>What a guide waits for. It ends the guide instead of waiting for something that can't happen any more.</summary>
public sealed class GuideWait : IWait
{
    /// <summary>Seconds for which its target may be out of reach.</summary>
    const float GoneTime = 2;

    /// <summary>Seconds from one look at the target to the next.</summary>
    const float LookTime = .25f;

    double started = double.NaN, nextLook, lastSeen;

    public bool Over { get; private set; }

    public required Func<bool> IsOver { get; init; }

    /// <summary>The guide that gives up; without one it waits for ever.</summary>
    public NoviceBase? Guide { get; init; }

    /// <summary>Seconds until the guide gives up. Those under a loading screen, a story or the question whether to skip it don't count.</summary>
    public float Limit { get; init; } = float.PositiveInfinity;

    /// <summary>The control that the player should press, or drag to <see cref="To"/>.</summary>
    public GuideTarget? Target { get; init; }

    public GuideTarget? To { get; init; }

    /// <summary>A key that does it as well.</summary>
    public Key Key { get; init; }

    bool IWait.KeepWaiting
    {
        get
        {
            if (IsOver())
            {
                Over = true;
                return false;
            }
            var now = Time.ExactUnscaled;
            if (double.IsNaN(started) || IsLoading || Time.Scale == 0) started = lastSeen = now;
            if (now >= nextLook)
            {
                nextLook = now + LookTime;
                // Any click closes a tip that the player reads.
                if (Target is null || ToolInfoDialog.current is not null || Target.IsReachable()) lastSeen = now;
            }
            if (Guide is { Ended: GuideEnd.Running } && (now - started > Limit || now - lastSeen > GoneTime))
            {
                Log.Warning($"{Guide.GetType().Name} gives up: {(now - started > Limit ? "it took too long" : "out of reach: " + Target)}");
                Guide.End(GuideEnd.GaveUp);
            }
            return true;
        }
    }

    public static bool IsLoading => LoadingWidget.instance is { Object.Active: true } || ZWaitingMask.OPEN_COUNT > 0 || NoviceC.IsStory;
}
