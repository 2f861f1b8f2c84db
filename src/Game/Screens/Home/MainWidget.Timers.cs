using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Reloads what the server renews with a new season of the battle pass, and ends timed offers. Deadlines go by the server's clock, so sleep misses none.</summary>
public sealed partial class MainWidget
{
    static readonly WaitSeconds flushWaitForSeconds = new(2);

    Routine? _timeTaskRoutine, seasonWatch;
    DateTime passEnd;

    static void RenewTimedOffers(DateTime now)
    {
        if (now >= Player.unionWarFlushDateTime)
        {
            Player.unionWarFlushDateTime = GamePara.UnionWarLatelyFlushDateTime();
            if (Player.GetIsJoinUnion()) Player.FlushUnionWarInfo(mask: false);
        }
        if (now >= Player.dailyStaminaFlushDateTime && Player.everyDayStamina is { } stamina && IsOn(SystemType.体力好礼活动))
        {
            stamina["is_buy"] = 1;
            Player.SetEveryDayGetStamina(stamina);
            AllActivityDialog.FlushActivityUI(SystemType.体力好礼活动);
        }
        if (now >= Player.freeGiftFlushDateTime && Player.GetFreeGiftData(canNull: true) is { } gift && IsOn(SystemType.好礼放送活动))
        {
            gift["is_buy"] = 1;
            Player.SetFreeGift(gift);
            AllActivityDialog.FlushActivityUI(SystemType.好礼放送活动);
        }

        static bool IsOn(SystemType activity) => GamePara.JudgeActivityOpenByActivitySystemType(activity);
    }

    void StartCountdown()
    {
        StopRoutine(_timeTaskRoutine);
        StopRoutine(seasonWatch);
        if (ZServer.instance is null) return;
        _timeTaskRoutine = StartRoutine(CountTimeTask());
        seasonWatch = StartRoutine(SeasonTurn.Watch());
    }

    IEnumerator CountTimeTask()
    {
        Player.CheckUpDateMissionTask();
        var user = Player.GetUser();
        passEnd = user.GetVal("warmake_seasonid", 0) < GamePara.GetCurrentWarMakeSeasonNum() ? default : SeasonTurn.EndOf(GamePara.GetWarMakeCurrentSeason());
        while (ZUserData.instance?.userInfo is not null)
        {
            var now = GamePara.GetServerTime();
            RenewTimedOffers(now);
            if (now >= passEnd)
            {
                passEnd = SeasonTurn.EndOf(GamePara.GetWarMakeCurrentSeason());
                Ui.StartRoutine(SeasonTurn.FlushWarMakeSeason());
            }
            yield return flushWaitForSeconds;
        }
    }
}
