/*
 * Runs a loop that compares the server's time with the player's two flush deadlines every two
 * seconds. Once a deadline has passed, the offer's record is marked as bought and stored again
 * through Player, and its activity UI is flushed. The entrance starts the loop through
 * StartCountdown.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Ends the meals and gifts of a time of the day. Deadlines go by the server's clock, so sleep misses none.</summary>
public sealed partial class MainWidget
{
    static readonly WaitSeconds flushWaitForSeconds = new(2);

    Routine? _timeTaskRoutine;

    static void RenewTimedOffers(DateTime now)
    {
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
        // A loop left from an earlier entrance is stopped first, so that two don't run side by
        // side.
        StopRoutine(_timeTaskRoutine);
        if (ZServer.instance is null) return;
        _timeTaskRoutine = StartRoutine(CountTimeTask());
    }

    IEnumerator CountTimeTask()
    {
        Player.CheckUpDateMissionTask();
        // The loop ends by itself once the user record is gone.
        while (ZUserData.instance?.userInfo is not null)
        {
            RenewTimedOffers(GamePara.GetServerTime());
            yield return flushWaitForSeconds;
        }
    }
}
