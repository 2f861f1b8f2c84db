namespace Keepfall.Game;

public sealed partial class VNETProtocol
{
    /// <summary>The server has changed data that the client caches. Each number stands for one kind of data.</summary>
    static void ClearCache(string numbers)
    {
        if (ZUserData.instance is not { } player) return;
        // Without masks: the player may be in a fight, and they would swallow his clicks.
        foreach (var number in ZMethodTool.Split(numbers, ',', 0))
        {
            switch (number)
            {
                case 1 or 3: NeedFlushShopGiftDatas(); break;
                case 2:
                    player.FlushUnionFormation(ReopenGuild, mask: false);
                    player.FlushUserInfo();
                    break;
                case 7: player.FlushActiveActivity(static () => AllActivityDialog.FlushActivityUI(SystemType.活跃活动), mask: false); break;
                case 8: player.FlushShareAwardData(static () => AllActivityDialog.FlushActivityUI(SystemType.分享有礼活动)); break;
                case 9: player.FlushOneYuanTopUp(static () => AllActivityDialog.FlushActivityUI(SystemType.一元活动), mask: false); break;
                case 10: player.FlushLotteryTaskServerData(static () => AllActivityDialog.FlushActivityUI(SystemType.抽奖活动)); break;
                case 11:
                    player.FlushMargeInfos();
                    player.FlushCastleComs();
                    break;
            }
        }
    }

    /// <summary>Reopens the guild screen on the same panel.</summary>
    static void ReopenGuild()
    {
        if (NewUnionWidget.instance is not { } guild) return;
        if (ShownGuildPanel is { } shown and not ShowUnionPanel.Null) UnionDownUi.SELECT_OPEN_PANEL = shown;
        guild.Open();
    }
}
