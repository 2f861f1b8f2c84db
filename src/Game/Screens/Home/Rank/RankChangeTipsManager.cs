/*
 * Queues messages and lets a single routine open a banner for each. ShowMessage starts the routine
 * only if none is running, else the running one takes the message up.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows banners about rankings one after another. Earlier ones make room for the next.</summary>
public sealed class RankChangeTipsManager : Singleton<RankChangeTipsManager>
{
    const float SHOW_GAP_TIME = .2f;

    readonly Queue<RankChangeTipsInfo> messageQueue = new();
    readonly List<RankChangeTips> shown = [];
    Routine? showTask;

    public void ShowMessage(RankChangeTipsInfo info)
    {
        messageQueue.Enqueue(info);
        if (showTask is not { Running: true }) showTask = StartRoutine(ShowAll());
    }

    IEnumerator ShowAll()
    {
        while (messageQueue.TryDequeue(out var info))
        {
            // Banners destroy themselves after fading, so the dead must go before MakeRoom moves
            // the rest.
            shown.RemoveAll(static tip => !tip.IsLive());
            foreach (var earlier in shown) earlier.MakeRoom();
            if (ZUITool.instance?.Open<RankChangeTips>() is { } tip)
            {
                tip.Show(info);
                shown.Add(tip);
            }
            // Also waits after the last banner, so a message arriving then keeps the gap.
            yield return new WaitSeconds(SHOW_GAP_TIME);
        }
    }
}
