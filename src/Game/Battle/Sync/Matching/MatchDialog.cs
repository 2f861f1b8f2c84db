/*
 * Runs the match panel: OpenDialog starts or joins a search, OnFrame shows its time and restarts
 * it when it stalls, and Close leaves it. The search is held by LoadingConfig and its clock by
 * MatchSuperDialog, so both can outlast this panel. isExitMatch switches the frame work off before
 * OpenDialog and after Close.
 */
using System.Collections;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>The panel that shows a search and lets the player give it up.</summary>
public sealed class MatchDialog : Component
{
    /// <summary>Seconds that a tip is shown, and that a search may stall before it is restarted.</summary>
    const float TipTime = 8, StallLimit = 40;

    /// <summary>With fewer wins a search can't be cancelled.</summary>
    const int WinsToCancel = 2;

    string matchType = "";
    bool isExitMatch = true;
    /// <summary>
    /// False while a cancel request waits for its answer, so that further presses do nothing.
    /// </summary>
    bool canCancel = true;
    Routine? task;

    public Button? concelMatchBtn;
    public MatchingTemp p1v1 = null!;
    public Text time = null!, tx_tips = null!, tx_yjTime = null!;

    public static void OpenActivities() => ZUITool.instance?.ShowWidget("ActivityWidget");

    /// <summary>Starts a search, or shows the one that runs.</summary>
    public void OpenDialog(string type, Hashtable? data)
    {
        var player = ZUserData.instance!;
        Object.Active = true;
        isExitMatch = false;
        matchType = type;
        OfferCancel();
        p1v1.Load(player);
        // Two tip routines would write to the same label in turn, so the old one is stopped first.
        task?.Stop();
        task = StartRoutine(TipsTask());
        ZSoundTool.PlayMusic(ZSoundTool.S_pvpPrepare);
        // An overlay means that a search is already running. Its close callback is pointed at this
        // panel, and the known wait is set again so that this panel's label shows it too.
        if (MatchSuperDialog.current is { } overlay)
        {
            LoadingConfig.ChangeCloseEvent(Close);
            ZUITool.instance?.ClearSCanvas(overlay.Object);
            MatchWidget.SetYJTime(overlay.Need_Match_Time);
        }
        else
        {
            Search(data, retry: 0);
        }
    }

    static int Wins => ZUserData.instance!.GetUser().GetVal("win", 0);

    public void OfferCancel() => concelMatchBtn?.Object.Active = Wins >= WinsToCancel;

    public void Close()
    {
        var player = ZUserData.instance!;
        // Close is also handed out as a callback, so it may be called when the panel is gone or
        // already hidden.
        if (!this.IsLive() || !Object.Active) return;
        ZSoundTool.PlaySound("Panel_Close");
        isExitMatch = true;
        if (player.matchType is FIGHT_TYPE_DEADBALL or FIGHT_TYPE_TROPHY)
        {
            MatchSuperDialog.CancalPipei();
            MatchSuperDialog.current?.Close();
            ZUITool.instance?.SkipWidget(SystemType.锦标赛);
        }
        else if (activityWidget == 1)
        {
            OpenActivities();
            EndCampSearch();
        }
        else
        {
            MatchSuperDialog.CancalPipei();
        }
        // Falls back to the main screen even if the screen to return to is locked: the player has no other way out.
        if (this.IsLive()) ZUITool.instance?.SkipWidget(SystemType.主界面);
        // Reset only here, because the branches above choose the way back by the old type.
        player.matchType = FIGHT_TYPE_1V1;
        ZSoundTool.PlayMusic(ZSoundTool.S_main2);
    }

    protected override void OnStart() => concelMatchBtn?.Clicked += OnClickConcelBtn;

    protected override void OnFrame()
    {
        if (isExitMatch) return;
        if (MatchSuperDialog.current is { } overlay) SetMatchTime(overlay.matchTime);
        // With lastMatchTime at 100 the search is left alone up to 140 and restarted in the first
        // frame after that, without the room that OpenDialog was given.
        if (Time.Now - LoadingConfig.lastMatchTime <= StallLimit) return;
        Log.Info("重新匹配!!!!");
        Search(null, retry: 1);
    }

    void SetMatchTime(int seconds) => time.Text = $"{seconds}秒";

    void Search(Hashtable? data, int retry)
    {
        LoadingConfig.OpenDialogTask(matchType, Close, data, retry);
        ZUITool.instance?.OpenMatchSuperDialog();
    }

    void OnClickConcelBtn()
    {
        if (!canCancel) return;
        canCancel = false;
        // On success StopMatch receives Close; on refusal the button is hidden. The panel may be
        // gone by the time the answer comes, hence the Live check.
        LoadingConfig.CancelMatching(matchType, cancelled =>
        {
            canCancel = true;
            if (cancelled) LoadingConfig.StopMatch(close: Close);
            else concelMatchBtn.Live()?.Object.Active = false;
        });
    }

    IEnumerator TipsTask()
    {
        // The tip chosen by the number of wins is used once; setting it to null makes every later
        // round draw from MatchTips.
        var tip = FirstTip(Wins);
        while (true)
        {
            tx_tips.Text = "小提示:" + (tip ?? MatchTips());
            tip = null;
            yield return new WaitSeconds(TipTime);
        }
    }
}
