namespace Keepfall.Game;

/// <summary>Shows a picture only while another one shows.</summary>
public sealed class BoundEnable : Component
{
    public Image? self, target;

    protected override void OnLateFrame()
    {
        if (self.Live() is { } follower && target.Live() is { } leader && follower.Enabled != leader.Enabled) follower.Enabled = leader.Enabled;
    }
}
