namespace Keepfall.Game;

/// <summary>Shows the last, mean and longest round trip to the fight server during a fight, from the time on that it is first shown.</summary>
public sealed class Test_Ping : Component
{
    /// <summary>Seconds between a probe and the next, which is also when the label changes.</summary>
    const float Interval = 3;

    float time;

    public Text strInfo = null!;

    protected override void OnFrame()
    {
        if (NFFightSync.current is not { } relay) return;
        if (time == 0) relay.MeasureDelay();
        time += Time.Delta;
        if (time <= Interval) return;
        time = 0;
        strInfo.Text = relay.standalone ? "单机" : $"{relay.lasTime:0}ms/{relay.avgTime:0}ms/{relay.maxTime:0}ms";
    }
}
