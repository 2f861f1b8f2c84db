using System.Collections;

namespace Keepfall.Game;

/// <summary>Switches features on and off by the list in each heartbeat, which names the channels without a feature.</summary>
static class CloseTable
{
    /// <summary>Activities by their id in the list.</summary>
    static readonly Dictionary<int, SystemType> activities = new()
    {
        [4] = SystemType.充值返利活动,
        [5] = SystemType.奖品兑换活动,
        [7] = SystemType.公众号活动,
        [9] = SystemType.冲分活动,
        [10] = SystemType.一元活动,
        [11] = SystemType.七日签到活动,
        [12] = SystemType.抽奖活动,
        [13] = SystemType.分享有礼活动,
        [14] = SystemType.体力好礼活动,
    };

    public static void Apply(Hashtable heartbeat)
    {
        if (ZUserData.instance is not { } player) return;
        var changed = false;
        foreach (var entry in HashtableTool.GetValList<Hashtable>(heartbeat, "all_close_tb") ?? [])
        {
            var on = !HashtableTool.GetVal(entry, "channels", "").Split(',').Contains(VServer.GetAppChannelId());
            var id = HashtableTool.GetVal(entry, "id", 0);
            switch (id)
            {
                case 1: player.isShare = on; break;
                case 2: SwitchLive(player, on); break;
                case 3: player.isAddGroup = on; break;
                case 6: player.isKeFu = on; break;
                case 8: player.isShowAD = on; break;
                default: changed |= activities.TryGetValue(id, out var activity) && player.SetActivityStatus(activity, on); break;
            }
        }
        if (changed) JRedPointTools.FlushRedPoint();
    }

    /// <summary>Live fights have a button on the home screen, with a badge when they are new.</summary>
    static void SwitchLive(ZUserData player, bool on)
    {
        if (on && !player.isShowTV) player.isShowTVRedTip = true;
        player.isShowTV = on;
        on &= MainWidget.HasLiveAddress;
        if (MainWidget.instance?.btn_openLive.Live() is not { } button || button.Active == on) return;
        button.Active = on;
        if (on && MainWidget.instance.img_isShowTVRedTip.Live() is { } badge) badge.Active = true;
    }
}
