using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows short texts one above the other, the newest lowest. Each rises into view, stays for a while and rises away.</summary>
public sealed class BubbleManager : Singleton<BubbleManager>
{
    const float START_POS_Y = 120;
    const float GAP_Y = 40;
    const int MAX_SHOW_COUNT = 4;
    const float SHOW_GAP_TIME = .2f;
    const float ACTION_TIME = .3f;

    readonly GeneralPool<BubbleTip> tipPool;
    readonly Queue<string> tipTextQueue = new();
    readonly List<BubbleTip> tipList = [];
    Routine? createTask;
    float START_POS_X;
    float SHOW_TIME = .5f;
    bool isChangeLayOut;

    public BubbleManager() => tipPool = new(Create, Take, GiveBack);

    /// <summary>Shows a text as soon as those before it are shown. The duration holds for all toasts that are to be seen.</summary>
    public void ShowMessage(string tip, Vector3 pos, float duration, bool isChangeLayout)
    {
        tipTextQueue.Enqueue(tip);
        (START_POS_X, SHOW_TIME, isChangeLayOut) = (pos.X, duration, isChangeLayout);
        createTask?.Stop();
        createTask = StartRoutine(ShowTask());
    }

    protected override void OnFrame()
    {
        for (var i = 0; i < tipList.Count;)
        {
            if (tipList[i].Destroyed) tipList.RemoveAt(i);
            else if (Time.Now - tipList[i].showTime > SHOW_TIME) RemoveItem(tipList[i]);
            else i++;
        }
    }

    IEnumerator ShowTask()
    {
        while (CreateOne()) yield return new WaitSeconds(SHOW_GAP_TIME);
    }

    bool CreateOne()
    {
        if (!tipTextQueue.TryDequeue(out var text)) return false;
        var tip = tipPool.Get();
        tip.SetTipText(text);
        tip.targetPosY = START_POS_Y - GAP_Y;
        tip.rectTransform.AnchoredPosition = new(START_POS_X, tip.targetPosY);
        if (isChangeLayOut) tip.Object.SetLayer(Layers.UI2);
        Fade(tip, 0, 1);
        tip.showTime = Time.Now;
        tipList.Insert(0, tip);
        UpdatePositions();
        return true;
    }

    void UpdatePositions()
    {
        for (var i = 0; i < tipList.Count && i < MAX_SHOW_COUNT; i++) Move(tipList[i], START_POS_Y + GAP_Y * i);
        while (tipList.Count > MAX_SHOW_COUNT) RemoveItem(tipList[MAX_SHOW_COUNT]);
    }

    void RemoveItem(BubbleTip tip)
    {
        tipList.Remove(tip);
        Move(tip, tip.targetPosY + GAP_Y).WhenDone(() => tipPool.Set(tip));
        Fade(tip, 1, 0);
    }

    static Tween Move(BubbleTip tip, float y)
    {
        tip.rectTransform.StopTweens();
        tip.targetPosY = y;
        return tip.rectTransform.Tween(Prop.AnchoredY, y, ACTION_TIME);
    }

    static void Fade(BubbleTip tip, float from, float to)
    {
        if (tip.canvasGroup is not { } group) return;
        group.StopTweens();
        group.Alpha = from;
        group.Tween(Prop.GroupAlpha, to, ACTION_TIME);
    }

    static BubbleTip Create()
    {
        var ui = ZUITool.instance!;
        return ui.message.Object.Copy(ui.SCanvas.Object).Get<BubbleTip>()!;
    }

    /// <summary>One that went with its scene is passed over.</summary>
    BubbleTip Take(BubbleTip tip)
    {
        if (tip.Destroyed) return tipPool.Get();
        tip.Object.Active = true;
        tip.Object.MoveLast();
        return tip;
    }

    static BubbleTip GiveBack(BubbleTip tip)
    {
        if (tip.IsLive()) tip.Object.Active = false;
        return tip;
    }
}
