using System.Numerics;

namespace Keepfall.Game;

static class RectSlides
{
    /// <summary>Moves a rectangle away by an offset and tweens it back.</summary>
    public static Tween SlideFrom(this UiRect rect, Vector2 offset, float seconds)
    {
        var home = rect.AnchoredPosition;
        rect.AnchoredPosition = home + offset;
        return rect.Tween(Prop.Anchored, home, seconds);
    }

    /// <summary>Starts at scale 0 and tweens back to the present scale.</summary>
    public static Tween PopIn(this Transform target, float seconds)
    {
        var size = target.LocalScale;
        target.LocalScale = Vector3.Zero;
        return target.Tween(Prop.Scale, size, seconds).With(Ease.BackOut);
    }
}
