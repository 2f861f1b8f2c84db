using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What the home screen checks and shows by itself each time it opens.</summary>
public sealed partial class MainWidget
{
    const string EntranceMask = "MainWidget.StartShowTask";

    /// <summary>Seconds from one check for updates to the next.</summary>
    const int CheckInterval = 601;

    Routine? startShowTask;

    /// <summary>The entrance with its pop-ups is over; the tutorial waits for it.</summary>
    [RunTime] public bool isStartShowEnd = true;

    public override bool IsBusy => !isStartShowEnd;

    /// <summary>Whether the check whose last time is stored under this setting is due.</summary>
    // Abs: the stored time lies ahead when the device's clock was set back, and mustn't put the check off.
    static bool IsDue(string setting) =>
        Math.Abs(GamePara.TimeToTimeStamp(Device.Now) - HashtableTool.ConvertT(Settings.Text(setting, "0"), 0L)) >= CheckInterval;

    static IEnumerator HotFixTask()
    {
        if (HotFixManager.instance is not { useHotFix: true } loader) yield break;
        loader.StartHotFixTask();
        while (loader.IsLive() && loader.process < 1) yield return null;
        Ui.HiddenStatusMask();
    }

    static void OfferShare()
    {
        if (Player.isReJinJi) GamePara.CheckAndShowUserInfoShare();
        else GamePara.CheckBattleCountUserinfoShare();
    }

    IEnumerator StartShowTask()
    {
        isStartShowEnd = false;
        startShow?.Load();
        if (!Ui.ContainWaitingMask(EntranceMask)) Ui.OpenWaitingMask(hiddenCycle: true, EntranceMask);
        if (IsDue("HotFixTime") && HotFixManager.instance is not null) yield return HotFixTask();
        if (IsDue("CheckConfigTime") && VLaunch.instance is { } launcher) yield return launcher.CheckConfigTask();
        mainHangUp?.Load();
        if (Ui.CloseCloudMask()) yield return new WaitSeconds(1);
        Ui.CloseWaitingMask(EntranceMask);

        yield return FunctionToUnlock.CheckPlayUnlockAnima(isMainWidget: true);
        Player.CheckFirstUnlock(SystemType.锦标赛, static () =>
        {
            Player.isFirstUnlockJbs = true;
            JRedPointTools.FlushRedPoint();
        });

        StartCountdown();
        isStartShowEnd = true;
        if (Novice.JudgeNoviceIsNotRunning()) Novice.StartNovice(-1);
        // Their download may have ended before this screen was there.
        if (GameNoticeListDialog.GAME_NOTICE_INFO.Count > 0) Ui.OpenActivityNoticeDialog();
        StartRoutine(LevelUpGiftDialog.OfferPending());
        FreeMoment.Await(this, ByItself.Share, OfferShare);
        if (Player.GetUser().GetVal("max_continuewin", 0) == GamePara.gameConfig.GetVal("trigger_score_streak", -1)) RatingRequest.AskOnce();
        if (!AllActivityDialog.IsDue) yield break;
        while (!Player.loadDataTask2Complete) yield return null;
        yield return new FreeMoment(ByItself.Festival);
        AllActivityDialog.OpenByItself();
    }
}
