/*
 * Switches the dots in two ways. Check runs once on wake and then as a listener of JRedPointTools,
 * and works out most dots from the red-dot modules, some of them only if their system is unlocked.
 * OnFrame reads the mail, friend and chat flags from the player's data instead, so Check leaves
 * those three alone. The listener added in OnWake has to be removed in OnDestroy, or a destroyed
 * component would still be called.
 */
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The red dots of the home screen's entries. They are updated whenever a red dot changes, and none shows on a locked entry.</summary>
public sealed class HomeBadges : Component
{
    const int ToppedUp = 1, AllGiftsTaken = 2;

    public SceneObject castleRedPoint = null!, heroRedPoint = null!, skillTakePoint = null!, skillRedPoint = null!, partRedPoint = null!;
    public SceneObject game_headTip = null!, rankRedPoint = null!, kingOrderRedPoint = null!, playModeRedPoint = null!, collectRedPoint = null!;
    public SceneObject fightRedPoint = null!, ima_activityRedTip = null!, img_shopFreeTip = null!, img_dailyTip = null!, img_gongguoTip = null!;
    public SceneObject img_mailRedTip = null!, img_friendIconRedTip = null!, img_firstTip = null!, firstTopupBut = null!, friendChatTip = null!;

    public void Check()
    {
        // Without the user info the dots stay as they are until the next call.
        if (ZUserData.instance is not { userInfo: not null } player) return;
        castleRedPoint.Active = Any(战塔界面红点);
        heroRedPoint.Active = Any(英雄界面红点);
        skillTakePoint.Active = Any(技能界面可装配红点);
        // The two skill dots are never on together, and the first one wins. This line reads its
        // Active back, so it must come after the line that sets it.
        skillRedPoint.Active = !skillTakePoint.Active && Any(技能界面可升级红点);
        partRedPoint.Active = Any(组件界面红点);
        game_headTip.Active = Any(个人详情头像框红点, 个人详情称号红点, 个人详情改名红点);
        rankRedPoint.Active = Any(排行榜红点);
        kingOrderRedPoint.Active = Any(战令红点) || ZUserData.GetWarMedalTaskRedPoint();
        // The entry itself must be unlocked. Of the two modes behind it, the first is also tested
        // for its own unlock.
        playModeRedPoint.Active = Open(SystemType.玩法) && (Unseen(SystemType.巅峰对决, 巅峰对决红点) || Any(锦标赛红点));
        collectRedPoint.Active = Unseen(SystemType.寻宝, 寻宝红点);
        fightRedPoint.Active = Any(对战界面红点, 段位每日奖励红点);
        ima_activityRedTip.Active = Any(七日签到红点, 好礼放送红点, 冲分活动红点, 一元活动红点, 体力好礼红点, 聚宝盆, 七日任务红点) || ZUserData.GetLotteryRedPoint();
        img_shopFreeTip.Active = Any(优惠礼包商城红点, 每日特惠商城红点, 尊享权益商城红点, 成长基金商城红点, 累充礼包商城红点);
        img_dailyTip.Active = Any(日常任务活跃奖励, 日常任务任务奖励, 成就红点);
        img_gongguoTip.Active = Any(未加入公国红点, 公国战红点, 公国成就红点, 公国成员加入红点);
        img_firstTip.Active = Any(首充红点);
        var gift = player.FirstPay();
        // With the system unlocked, state 1 shows the entry whatever Till says, state 2 hides it,
        // and state 0 or an empty record shows it only while Till.IsOpen holds, since && binds
        // tighter than ||.
        firstTopupBut.Active = Open(SystemType.首充) && (gift is [ToppedUp, ..] || Till.IsOpen && gift is not [AllGiftsTaken, ..]);

        bool Open(SystemType system) => player.SystemIsUnlock(system);
        bool Unseen(SystemType system, RedPointModuleType module) => Open(system) && JRedPointTools.GetRedPointModuleSpecial(module);
    }

    protected override void OnWake()
    {
        // The glow is attached once here, so that Check and OnFrame only have to switch the dots.
        foreach (var dot in (SceneObject[])[img_friendIconRedTip, img_mailRedTip, img_shopFreeTip, img_gongguoTip, ima_activityRedTip, rankRedPoint])
            ZResTool.ShowEffect("UI_zjm_redGlow", dot);
        JRedPointTools.AddListenter(Check);
        Check();
    }

    protected override void OnFrame()
    {
        if (ZUserData.instance is not { } player) return;
        img_mailRedTip.Active = player.newMailTip;
        img_friendIconRedTip.Active = player.HasFriendRequest;
        friendChatTip.Active = WCFriendMessage.HaveNewFriendMessage;
    }

    protected override void OnDestroy() => JRedPointTools.RemoveListenter(Check);

    /// <summary>
    /// Stops at the first module with a red dot; no modules give false.
    /// </summary>
    static bool Any(params ReadOnlySpan<RedPointModuleType> modules)
    {
        foreach (var module in modules)
            if (JRedPointTools.GetRedPointModule(module)) return true;
        return false;
    }
}
