using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A little story on the expedition. Each time the player goes on, he gains or loses something, and a page is turned.</summary>
public sealed class BigMapChangeEventDialog : Component
{
    public Image heroImage = null!;
    public Button confirmBt = null!, cancelBt = null!;
    public Label title = null!, content = null!, confirmBtContent = null!, cancelBtContent = null!;

    /// <summary>What the last choice has brought.</summary>
    public SceneObject outcome = null!;
    public Label outcomeText = null!;

    readonly QelRequest waitRequest = new(nameof(BigMapChangeEventDialog));
    CanvasGroup group = null!;
    Hashtable row = [];
    List<int> eventNumberList = [];
    int posId, clickTimes, resultNumber;
    bool canClick = true, hasFailed;

    BigMapEventType EventType => (BigMapEventType)row.GetVal("event_type", 0);

    /// <param name="serverData">The server's record of the event.</param>
    /// <param name="clientData">Its row.</param>
    /// <returns>Complete when the dialog is closed.</returns>
    public QelRequest Open(Hashtable serverData, Hashtable clientData)
    {
        row = clientData;
        posId = serverData.GetVal("posid", 0);
        eventNumberList = HashtableTool.ToList<int>(serverData["event_result"]) ?? [];
        heroImage.Stand(ZResTool.AtlasType.herolist, row.GetVal("image", ""));
        SetContentShow();
        ZSoundTool.PlaySound("Panel_Open");
        group.FadeIn();
        return waitRequest;
    }

    protected override void OnWake()
    {
        group = Object.GetOrAdd<CanvasGroup>();
        confirmBt.Clicked += ClickConfirmBt;
        cancelBt.Clicked += () =>
        {
            if (canClick) StartRoutine(ClickCancelBt());
        };
    }

    void ClickConfirmBt()
    {
        if (!canClick || clickTimes >= eventNumberList.Count) return;
        resultNumber = eventNumberList[clickTimes];
        var name = BigMapWidgetTools.ApplyEvent(EventType, resultNumber);
        BigMapWidgetTools.RecordBehaviorMessage(row.GetVal("recordId", 0), clickTimes, resultNumber < 1 ? 1 : 0, show: true, name, resultNumber);
        clickTimes++;
        SetContentShow();
    }

    /// <summary>
    /// The server applies as many results as the player has seen. Without any, the event goes on waiting. If it refuses twice, it may have applied
    /// them though its answer was lost: then what it knows is shown.
    /// </summary>
    IEnumerator ClickCancelBt()
    {
        canClick = false;
        if (clickTimes > 0)
        {
            var answer = ZServer.instance!.Invok("ClientGetEventResult", posId, clickTimes);
            yield return answer;
            if (answer.code == 0) BigMapWidgetTools.RecordEndPhysicalPower((answer.data as Hashtable).GetVal("map_tili", 0));
            else if (!hasFailed)
            {
                canClick = hasFailed = true;
                yield break;
            }
            else
            {
                yield return Player.FlushBigMapDatas();
                BigMapWidgetTools.RecordEndPhysicalPower(Player.bigMap_PhysicalPower);
                BigMapWidget.instance?.powerInfoController.SetNumberShow();
            }
        }
        yield return group.Tween(Prop.GroupAlpha, 0, .3f);
        waitRequest.Complate(0, null);
        Object.Destroy();
    }

    void SetContentShow()
    {
        title.Text = GetTargetContent("title");
        content.Text = GetTargetContent("content");
        confirmBtContent.Text = GetTargetContent("submit_btn_content");
        cancelBtContent.Text = GetTargetContent("cancel_btn_content");
        confirmBt.Object.Active = clickTimes < eventNumberList.Count;
        outcome.Active = clickTimes > 0;
        var isPower = EventType == BigMapEventType.MilitaryPowerChange;
        outcomeText.Text = $"{(isPower ? "战力" : "体力")} {resultNumber:+0;-0}{(isPower ? "%" : "")}";
        outcomeText.Color = Color.Parse(resultNumber > 0 ? "2e8b3d" : "c0392b");
    }

    /// <summary>A column has a text for each page. One with two forms has that for bad luck first.</summary>
    string GetTargetContent(string column)
    {
        var pages = row.GetVal(column, "")!.Split('|');
        var forms = pages[Math.Min(clickTimes, pages.Length - 1)].Split('$');
        return forms[resultNumber > 0 ? forms.Length - 1 : 0];
    }
}
