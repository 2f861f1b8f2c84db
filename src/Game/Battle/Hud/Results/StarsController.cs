/*
 * Shows a rank as lit and empty stars and animates the difference to what was shown before. SetVal
 * stores the target and compares each visible star's sprite with the wanted one; a star that
 * differs is switched at once, or handed to Light or Empty. These animate a temporary copy laid
 * over the star, which is kept in animImgs until it is dropped. StopStarAnim can therefore cut
 * everything short and still reach the stored target.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A row of rank stars that animates those won or lost.</summary>
public sealed class StarsController : Component
{
    const float LightTime = .5f, FadeTime = .2f;

    public Sprite starSp = null!, emptySp = null!;

    /// <summary>As many as the largest tier has; a layout centres those that show.</summary>
    public Image[] starImgs = [];

    /// <summary>
    /// The copies whose animation has not ended yet.
    /// </summary>
    readonly List<Image> animImgs = [];
    int now, max;

    /// <summary>Shows the stars of a prestige value.</summary>
    public float SetVal(int weiwang, bool anim) => GamePara.GetStarts(weiwang) is [var lit, var all] ? SetVal(lit, all, anim) : 0;

    /// <summary>Returns the seconds that the last animated star takes.</summary>
    public float SetVal(int now, int max, bool anim)
    {
        if (max < 0 || max > starImgs.Length) throw new QelException($"错误的星星数量:{max}");
        if (now < 0 || now > max) throw new QelException($"错误的星星数量:{now}");
        (this.now, this.max) = (now, max);
        var time = 0f;
        foreach (var (i, star) in starImgs.Index())
        {
            star.Object.Active = i < max;
            var wanted = i < now ? starSp : emptySp;
            // Going from 2 to 3 of 5 touches only the star at index 2. Stars beyond max are hidden
            // and keep their old sprite.
            if (i >= max || star.Sprite == wanted) continue;
            if (anim) time = i < now ? Light(star) : Empty(star);
            else star.Sprite = wanted;
        }
        return time;
    }

    public void StopStarAnim()
    {
        foreach (var copy in animImgs)
        {
            copy.Transform.StopTweens();
            copy.Object.Destroy();
        }
        animImgs.Clear();
        // A star whose copy was still flying in has its empty sprite until now; this sets it to
        // the stored target.
        SetVal(now, max, anim: false);
    }

    protected override void OnWake() => SetVal(0, 0, anim: false);

    /// <summary>
    /// The star itself stays empty until the copy has shrunk onto it from five times its size.
    /// </summary>
    float Light(Image star)
    {
        var copy = Overlay(star);
        copy.Color = Color.White.WithAlpha(0);
        copy.Transform.LocalScale = new(5);
        copy.Tween(Prop.Alpha, 1, LightTime).With(Ease.ExpoIn);
        copy.Transform.Tween(Prop.Scale, Vector3.One, LightTime).With(Ease.ExpoIn).WhenDone(() =>
        {
            Drop(copy);
            star.Sprite = starSp;
            ZSoundTool.PlaySound("Effect_Star_appear");
        });
        return LightTime;
    }

    float Empty(Image star)
    {
        var copy = Overlay(star);
        // Emptied at once, unlike in Light, because the lit copy covers it and uncovers it while
        // shrinking.
        star.Sprite = emptySp;
        copy.Transform.Tween(Prop.Scale, Vector3.Zero, FadeTime).With(Ease.Linear).WhenDone(() => Drop(copy));
        return FadeTime;
    }

    Image Overlay(Image star)
    {
        var copy = star.Object.Copy(Object).Get<Image>()!;
        copy.Object.SetParent(star.Object);
        copy.Sprite = starSp;
        copy.Transform.LocalPosition = Vector3.Zero;
        animImgs.Add(copy);
        return copy;
    }

    void Drop(Image copy)
    {
        animImgs.Remove(copy);
        copy.Object.Destroy();
    }
}
