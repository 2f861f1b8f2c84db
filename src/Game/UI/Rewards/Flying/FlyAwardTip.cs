/*
 * Pops up at zero size, rises to a given height, then reports the end of its time by event and
 * leaves hiding to the listener. Load fills it, Anim starts or restarts the display.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A small tip with an item's icon and "+n".</summary>
public sealed class FlyAwardTip : Component
{
    public const float Seconds = 2.5f;
    const float PopSeconds = .5f;

    public AwardIcon awardIcon = null!;
    public Label addNumber = null!;

    Routine? showing;

    /// <summary>Raised when its display time is over.</summary>
    public event QelEvent<FlyAwardTip>? myDestroy;

    public void Load(Prize prize)
    {
        awardIcon.Load(prize.itemId, 1);
        addNumber.Text = "+" + prize.count;
        Prop.Zoom.Set(Transform, 0);
    }

    public void Anim(float targetY)
    {
        // Cancels the earlier run before it can raise the event, so a restacked tip gets its full
        // 2.5 seconds again.
        StopRoutine(showing);
        showing = StartRoutine(Show(targetY));
    }

    IEnumerator Show(float targetY)
    {
        var rect = Object.Rect;
        rect.StopTweens();
        rect.AnchoredPosition = default;
        Prop.Zoom.Set(rect, 0);
        rect.Tween(Prop.Zoom, 1, PopSeconds);
        rect.Tween(Prop.AnchoredY, targetY, PopSeconds);
        yield return new WaitSeconds(Seconds);
        myDestroy?.Invoke(this);
    }
}
