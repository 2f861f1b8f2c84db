namespace Keepfall.Game;

/// <summary>Shows an image exactly while another one is shown.</summary>
public sealed class BoundEnable : Component
{
    public Image? self, target;

    protected override void OnFrame()
    {
        if (self.Live() is { } follower && target.Live() is { } leader) follower.Enabled = leader.Enabled;
    }
}
