/*
 * Shows short messages in one reused bubble: Open creates it on the UI canvas if there is no
 * current one, sets the text and calls Play, which restarts the animation from its first state.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A single message that rises and fades away. A new one takes its place.</summary>
public sealed class NewBubbleTip : QelSingleton<NewBubbleTip>
{
    const float SACLE_TIME = .3f, START_POS_Y = 180, END_POS_Y = 200, START_POS_TIME = 1, STAY_TIME = .3f, FADE_TIME = 1;

    public CanvasGroup canvasGroup = null!;
    public Label tipText = null!;

    Tween sequence;

    public static void Open(string str)
    {
        var tip = current ?? Assets.Load<Template>("ui", "manager", "NewMessage").Create(ZUITool.instance!.SCanvas.Object).Get<NewBubbleTip>()!;
        tip.tipText.Text = str;
        tip.Play();
    }

    public void Play()
    {
        sequence.Stop();
        var rise = SACLE_TIME - .1f;
        canvasGroup.Alpha = 1;
        Object.Rect.AnchoredPosition = new(0, START_POS_Y);
        Transform.LocalScale = new(.4f);
        Object.Active = true;
        Object.MoveLast();
        // All times count from Play: scaling runs from 0 to .3 s, the rise from .2 to 1.2 s and
        // the fade from 1.5 to 2.5 s; then the bubble is deactivated, not destroyed.
        sequence = Tween.Together(
            Transform.Tween(Prop.Scale, Vector3.One, SACLE_TIME),
            Object.Rect.Tween(Prop.AnchoredY, END_POS_Y, START_POS_TIME).After(rise),
            canvasGroup.Tween(Prop.GroupAlpha, 0, FADE_TIME).After(rise + START_POS_TIME + STAY_TIME)).WhenDone(() => Object.Active = false);
    }
}
