/*
 * Texts wait in a queue that one routine empties into a stack of pooled tips, while the frame
 * update retires old ones. Position and layer are shared fields, so the latest call decides them
 * for texts still waiting.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows toasts from a queue.</summary>
public sealed class BubbleManager : Singleton<BubbleManager>
{
    const float GAP_Y = 40;
    const float SHOW_GAP_TIME = .2f;
    const float ACTION_TIME = .3f;

    readonly TipStack<BubbleTip> tips = new(Create, GAP_Y, ACTION_TIME);
    readonly Queue<string> tipTextQueue = new();
    Routine? createTask;
    float START_POS_X;
    float SHOW_TIME = .5f;
    bool isChangeLayOut;

    /// <summary>Queues a toast. The duration also applies to those already showing.</summary>
    public void ShowMessage(string tip, Vector3 pos, float duration, bool isChangeLayout)
    {
        tipTextQueue.Enqueue(tip);
        START_POS_X = pos.X;
        SHOW_TIME = duration;
        isChangeLayOut = isChangeLayout;
        // Keeps a single routine on the queue; texts not yet shown stay queued for the new one.
        createTask?.Stop();
        createTask = StartRoutine(ShowTask());
    }

    /// <summary>
    /// A 20-character text stays about 2 seconds even if SHOW_TIME is 1.5, as its reading time is
    /// longer.
    /// </summary>
    protected override void OnFrame() => tips.RemoveOlderThan(SHOW_TIME);

    IEnumerator ShowTask()
    {
        while (tipTextQueue.TryDequeue(out var text))
        {
            var tip = tips.Take();
            tip.SetTipText(text);
            if (isChangeLayOut) tip.Object.SetLayer(Layers.UI2);
            tips.Add(tip, START_POS_X);
            yield return new WaitSeconds(SHOW_GAP_TIME);
        }
    }

    static BubbleTip Create()
    {
        var ui = ZUITool.instance!;
        return ui.message.Object.Copy(ui.SCanvas.Object).Get<BubbleTip>()!;
    }
}
