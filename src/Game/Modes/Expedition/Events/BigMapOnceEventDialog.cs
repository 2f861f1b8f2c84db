/*
 * Shows a single event and holds its effect back until the player closes the dialog. Open keeps
 * the server's record and the row, fills the texts and hands out a request. The close button
 * starts CloseAnim, which fades out, applies the change or shows the prizes, records a message and
 * completes that request.
 */
using System.Collections;
using static Keepfall.Game.NoviceES;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Tells of something that has happened on the expedition. What it brings comes when the player closes it.</summary>
public sealed class BigMapOnceEventDialog : Component
{
    public Image heroImage = null!;
    public Button closeBt = null!;
    public Label description = null!, closeBtContent = null!;

    readonly QelRequest waitRequest = new(nameof(BigMapOnceEventDialog));
    CanvasGroup group = null!;
    Hashtable serverData = [], row = [];
    bool canClose = true;

    BigMapEventType EventType => (BigMapEventType)row.GetVal("event_type", 0);

    /// <summary>
    /// Only the first result counts; a missing or empty list gives 0.
    /// </summary>
    int EventNumber => HashtableTool.ToList<int>(serverData["event_result"]) is [var number, ..] ? number : 0;

    /// <param name="serverData">The server's record of the event.</param>
    /// <param name="clientData">Its row.</param>
    /// <returns>Complete when the dialog is closed and its prizes were shown.</returns>
    public QelRequest Open(Hashtable serverData, Hashtable clientData)
    {
        (this.serverData, row) = (serverData, clientData);
        heroImage.Stand(ZResTool.AtlasType.herolist, row.GetVal("image", ""));
        description.Text = row.GetVal("content", "")!.QelFormat(EventNumber);
        closeBtContent.Text = row.GetVal("submit_btn_content", "");
        ZSoundTool.PlaySound("Panel_Open");
        group.FadeIn();
        Dispatch(E_Adcenture_event);
        return waitRequest;
    }

    protected override void OnWake()
    {
        group = Object.GetOrAdd<CanvasGroup>();
        closeBt.Clicked += () =>
        {
            if (canClose) StartRoutine(CloseAnim());
        };
    }

    IEnumerator CloseAnim()
    {
        // It is not set again, so a second click during the fade can't apply the event twice.
        canClose = false;
        yield return group.Tween(Prop.GroupAlpha, 0, .3f);
        var (number, name) = (EventNumber, "");
        var hasPrizes = serverData["prize_tb"] is Hashtable;
        // Goods have to come with a prize table, while a change of stamina or power comes without
        // one and is applied here. Both error cases only log and leave the name empty, so the
        // dialog still closes.
        if (!hasPrizes && EventType.BringsGoods()) Log.Error($"错误类型 {EventType}");
        else if (!hasPrizes) name = BigMapWidgetTools.ApplyEvent(EventType, number);
        else if (BigMapWidgetTools.PrizesOf(serverData) is [var first, ..] prizes)
        {
            name = GamePara.GetBigMapPrizeName(first);
            yield return Ui.ShowPrizeTip(prizes);
        }
        else Log.Error("奖励数据过短 " + HashtableTool.ToCompactJson(serverData));
        // Events with prizes, which have had their own tip, and plain stamina gains are recorded
        // with show off.
        BigMapWidgetTools.RecordBehaviorMessage(
            row.GetVal("recordId", 0), 0, 0, show: !hasPrizes && EventType != BigMapEventType.PhysicalPowerAdd, name, number);
        // Completed only after the prize tip has ended, so whoever waits on the request goes on
        // after it.
        waitRequest.Complate(0, null);
        Object.Destroy();
    }
}
