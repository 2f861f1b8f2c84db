namespace Keepfall.Game;

/// <summary>Shows the relay's last, mean and longest delay during a fight.</summary>
public sealed class Test_Ping : Component
{
    const float Interval = 3;

    float time;

    public Text strInfo = null!;

    protected override void OnFrame()
    {
        if (NFFightSync.current is not { } relay || (time += Time.Delta) <= Interval) return;
        time = 0;
        strInfo.Text = $"{relay.lasTime:0}ms/{relay.avgTime:0}ms/{relay.maxTime:0}ms";
    }
}
