/*
 * Builds an endless squash-and-stretch hop from relative tweens; the image overload forwards to
 * the rectangle's. The caller must keep the returned tween to end it.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The looping hop of an upgrade arrow.</summary>
public static class ArrowAnimation
{
    public static Tween ArrowAnim(this UiRect arrow)
    {
        arrow.LocalScale = Vector3.One;
        // The steps cancel out, so a round adds no drift: height 4 - 4, width .02 - .035 + .015,
        // stretch -.11 + .17 - .06.
        return Tween.InOrder(
            Stretch(.02f, -.11f, .1f).With(Ease.CubicIn),
            Tween.Together(arrow.TweenBy(Prop.AnchoredY, 4, .4f).With(Ease.QuintOut), Stretch(-.035f, .17f, .4f).With(Ease.QuintOut)),
            Tween.Together(arrow.TweenBy(Prop.AnchoredY, -4, .35f).With(Ease.QuartOut), Stretch(.015f, -.06f, .3f).With(Ease.QuintOut)),
            Tween.Wait(.1f)).Repeat();

        Tween Stretch(float x, float y, float seconds) => ((Transform)arrow).TweenBy(Prop.Scale, new Vector3(x, y, 0), seconds);
    }

    public static Tween ArrowAnim(this Image arrowImg) => arrowImg.Object.Rect.ArrowAnim();
}
