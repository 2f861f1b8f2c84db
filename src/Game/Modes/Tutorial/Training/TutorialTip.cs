/*
 * Slides a label from 50 units short of its resting place into it, waits, then fades it out while
 * it moves 50 units past; each call to Show restarts the wait.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Tells for a moment how far a task has come.</summary>
public sealed class TutorialTip : Component
{
    const float Rise = 50, FadeTime = .5f;

    public CanvasGroup group = null!;
    public RichText text_label = null!;

    /// <summary>Seconds that it stays after the last call.</summary>
    public float timer = 3;

    Routine? showing;
    float rest;

    public void Show(string label)
    {
        text_label.Text = label;
        // Stay ends as it starts the fade-out, so a call during the fade takes the other branch
        // and enters anew.
        if (showing is { Running: true }) Transform.GrowOnce(new(1.4f), .2f, .3f, 0);
        else
        {
            group.FadeIn(FadeTime);
            Prop.AnchoredY.Set(Object.Rect, rest - Rise);
            Object.Rect.Tween(Prop.AnchoredY, rest, FadeTime);
        }
        // Otherwise the earlier wait would hide the new text too soon.
        StopRoutine(showing);
        showing = StartRoutine(Stay());
    }

    protected override void OnWake() => rest = Object.Rect.AnchoredPosition.Y;

    IEnumerator Stay()
    {
        yield return new WaitSeconds(timer);
        group.FadeOut(FadeTime);
        Object.Rect.Tween(Prop.AnchoredY, rest + Rise, FadeTime);
    }
}
