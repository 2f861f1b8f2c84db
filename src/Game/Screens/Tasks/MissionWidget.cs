namespace Keepfall.Game;

/// <summary>The screen of the battle pass.</summary>
public sealed class MissionWidget : ZWidget<MissionWidget>
{
    /// <summary>Fetches the pass anew, and with it what it may have brought.</summary>
    public void FlushWarData()
    {
        if (ZUserData.instance is not { } player) return;
        player.FlushWarMakeData();
        player.FlushUserInfo();
        player.FlushWarMakesStatus();
    }
}
