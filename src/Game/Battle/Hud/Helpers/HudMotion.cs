using System.Numerics;

namespace Keepfall.Game;

/// <summary>Tweens shared by the fight screen's animations. Each first stops the target's previous tween.</summary>
public static class HudMotion
{
    public static void Appear(this Visual picture, float alpha = 1)
    {
        picture.StopTweens();
        picture.Color = picture.Color.WithAlpha(alpha);
        picture.Object.Active = true;
    }

    /// <summary>Shows the group at once; after <paramref name="hold"/> seconds it fades and is switched off.</summary>
    public static void ShowFor(this CanvasGroup group, float hold, float fade)
    {
        group.StopTweens();
        group.Alpha = 1;
        group.Object.Active = true;
        group.Tween(Prop.GroupAlpha, 0, fade).After(hold).WhenDone(() => group.Object.Active = false);
    }

    /// <summary>Sets the scale and tweens from there to 1.</summary>
    public static Tween ScaleFrom(this Transform target, float scale, float seconds)
    {
        target.StopTweens();
        target.LocalScale = new(scale);
        return target.Tween(Prop.Scale, Vector3.One, seconds);
    }

    /// <summary>Stays out of sight for <paramref name="delay"/> seconds, then falls from a larger scale into place.</summary>
    public static Tween FallIn(this Transform target, float scale, float seconds, float delay)
    {
        target.Object.Active = false;
        return target.ScaleFrom(scale, seconds).After(delay).WhenStarted(() => target.Object.Active = true);
    }
}
