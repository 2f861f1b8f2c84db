/*
 * Both fades run through Fade, which returns the tween so that callers can chain WhenDone.
 */
namespace Keepfall.Game;

/// <summary>The fade tweens that dialogs share.</summary>
static class DialogFades
{
    public const float InSeconds = .3f;

    public static Tween FadeIn(this CanvasGroup group, float seconds = InSeconds) => Fade(group, 0, 1, seconds);

    public static Tween FadeOut(this CanvasGroup group, float seconds = .2f) => Fade(group, 1, 0, seconds);

    static Tween Fade(CanvasGroup group, float from, float to, float seconds)
    {
        // A tween still running would compete with the new one for the alpha.
        group.StopTweens();
        group.Alpha = from;
        return group.Tween(Prop.GroupAlpha, to, seconds);
    }
}
