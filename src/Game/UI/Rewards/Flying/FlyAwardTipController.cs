/*
 * Fills one tip per prize, from the pool or as a copy of the template, then restarts the whole
 * stack at new heights. Each tip's event sends it back to the pool.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A stack of pooled <see cref="FlyAwardTip"/>s. Adding prizes restacks the tips that are still showing.</summary>
public sealed class FlyAwardTipController : Component
{
    public FlyAwardTip flyAwardTip = null!;

    readonly List<FlyAwardTip> currentTips = [];
    readonly Stack<FlyAwardTip> flyAwardTipPool = [];

    public Routine Open(List<Prize> prizes) => StartRoutine(Show(prizes));

    IEnumerator Show(List<Prize> prizes)
    {
        foreach (var prize in prizes)
        {
            var tip = Take();
            tip.Load(prize);
            currentTips.Add(tip);
        }
        // Works on a snapshot, since tips may be released during the yields. Newest goes first and
        // highest: three tips 40 high rise to 80, 40 and 0.
        foreach (var (index, tip) in currentTips.Index().Reverse().ToList())
        {
            if (tip.Object.Active) tip.Anim(tip.Object.Rect.Size.Y * index);
            yield return null;
        }
        yield return new WaitSeconds(FlyAwardTip.Seconds);
    }

    FlyAwardTip Take()
    {
        if (!flyAwardTipPool.TryPop(out var tip))
        {
            tip = flyAwardTip.Object.Copy(Object).Get<FlyAwardTip>()!;
            // Subscribed only on creation: a pooled tip keeps its handler, and a second one would
            // push it twice.
            tip.myDestroy += Release;
        }
        tip.Object.Active = true;
        return tip;
    }

    void Release(FlyAwardTip tip)
    {
        currentTips.Remove(tip);
        flyAwardTipPool.Push(tip);
        tip.Object.Active = false;
    }
}
