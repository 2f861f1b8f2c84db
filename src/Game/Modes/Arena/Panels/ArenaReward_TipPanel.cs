/*
 * Shows the red packet button while redpacket is above 0, with the largest share one person can
 * get. A click by the master sends the packet for this arena; from anybody else, or while there is
 * no master, it only brings up a message.
 */
namespace Keepfall.Game;

/// <summary>The arena's red packet, which its master hands out to everybody in the room.</summary>
public sealed class ArenaReward_TipPanel : ArenaObjElement_CheckUpdate
{
    public Button rewardButton = null!;
    public Label rewardCountText = null!;

    protected override void OnWake()
    {
        base.OnWake();
        rewardButton.Clicked += OnRewardButtonClick;
    }

    protected override void ArenaMatchWidget_OnUpdateArenaData()
    {
        rewardButton.Object.Active = Arena!.redpacket > 0;
        rewardCountText.Text = $"每人最多{ArenaReward.LargestShare}";
    }

    void OnRewardButtonClick()
    {
        if (Arena is not { } arena) return;
        if (arena.masterData?.userId == ZUserData.instance!.userId) ArenaMatchWidget.SendArenaAction_SendReward(arena.arenaZoneID, arena.arenaID, null);
        else ZUITool.instance?.ShowMessage("只有擂主可以发送红包");
    }
}
