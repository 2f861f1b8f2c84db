using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Reloads what the server renews with a new day. It is in the home scene and not on a screen, because any screen may stay open over midnight.</summary>
public sealed class DayTurn : Component
{
    static readonly WaitSeconds interval = new(2);

    protected override void OnStart() => StartRoutine(Watch());

    static IEnumerator Watch()
    {
        while (true)
        {
            if (ZUserData.instance?.userInfo is not null) Check();
            yield return interval;
        }
    }

    static void Check()
    {
        // Also when the clock was set back.
        var tomorrow = GamePara.GetServerTime().Date.AddDays(1);
        if (tomorrow == Player.dailyFlushDateTime) return;
        Player.dailyFlushDateTime = tomorrow;
        Reload();
    }

    static void Reload()
    {
        Player.FlushLoginTime();
        Player.FlushUserInfo();
        Player.FlushAwardStatus(static () => NewRankWidget.instance?.Refresh());
        Player.FlushTasksOfSystems();
        Player.CheckUpDateMissionTask();
        MissionWidget.instance?.FlushWarData();
        Player.FlushShopAllFormations(RedrawShop, mask: false);
        Player.FlushDiscountGiftBagDatas(RedrawShop, mask: false);
        Player.FlushRightsAndInterestsData(RedrawShop, mask: false);
        Player.FlushOneYuanTopUp(static () => AllActivityDialog.FlushActivityUI(SystemType.一元活动), mask: false);
        Player.FlushSignData(static () => AllActivityDialog.FlushActivityUI(SystemType.七日签到活动), mask: false);
        Player.RequestHallofFameDataCurrentSeason();
        if (Player.GetIsJoinUnion()) Player.FlushUnionWarInfo(mask: false);
        Player.FlushCoinChallengeData(mask: false);
        Player.FlushAllTrophys(static () => JBSWidget.instance?.NeedFlushData());
        Player.FlushDoubleBossData(static () => DBWidget.instance?.NeedFlushData());
        Player.FlushLotteryTaskServerData(static () => AllActivityDialog.FlushActivityUI(SystemType.抽奖活动));
        Player.FlushActiveActivity(static () => AllActivityDialog.FlushActivityUI(SystemType.活跃活动), mask: false);
        JRedPointTools.UpDateEveryDayRedPoint();
        JRedPointTools.FlushRedPoint();

        static void RedrawShop() => ShopWidget.instance?.FlushCurrentPanelDisplay();
    }
}
