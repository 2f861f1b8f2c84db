using System.Collections;

namespace Keepfall.Game;

/// <summary>One side's cut-in: a band crosses the screen with the hero and the name of the skill or awakening.</summary>
public sealed class BigImgMove : Component
{
    /// <summary>Seconds after the start at which the hero shouts.</summary>
    const float Shout = .7f;

    /// <summary>The band with everything on it.</summary>
    public UiRect img_bg = null!;

    public UiRect img_head = null!, textPTrans = null!;
    public Skeleton spin_role = null!;

    /// <summary>A fading copy of the hero that grows out of him at the shout.</summary>
    public Skeleton ghost = null!;

    public Label heroName = null!, title = null!;
    public Image slash = null!, underline = null!;

    /// <summary>The tag that falls onto the band.</summary>
    public UiRect tip = null!;

    /// <summary>Start offset along the band, in canvas units. It leaves by the same distance the other way.</summary>
    public float offset = -2000;

    /// <summary>Seconds until it leaves.</summary>
    public float lastTime = 1.8f;

    /// <summary>Darkens the scenery behind the fight.</summary>
    public static void ShowBlackMask() => BgLoad.current?.Shade(new(.1f, .1f, .1f), rise: .2f, hold: .5f, fall: .5f);

    public void Show(NFUnit hero, string text)
    {
        // After the last death the HUD is switched off, while the winner may still cast.
        if (Object.Parent is { ActiveInScene: false }) return;
        Object.Active = true;
        heroName.Text = GamePara.nfrole.GetValueOrDefault(hero.templateId ?? "").GetVal("name", "")!;
        title.Text = text;
        ImgMove();
        PlayAnim(hero.Object.FindBelow<Skeleton>());
        tip.FallIn(2.3f, .3f, delay: Shout).With(Ease.ExpoOut);
    }

    static void SlideIn(UiRect part, float from, float seconds, Ease ease, float delay = 0)
    {
        part.StopTweens();
        Prop.AnchoredX.Set(part, from);
        part.Tween(Prop.AnchoredX, 0, seconds).With(ease).After(delay);
    }

    void ImgMove()
    {
        SlideIn(img_bg, offset, .4f, Ease.QuartIn);
        SlideIn(img_head, offset / 5, .5f, Ease.BounceIn);
        SlideIn(textPTrans, -offset / 2, .4f, Ease.BounceOut, delay: .42f);
        Wipe(slash, Shout);
        Wipe(underline, .82f);
        img_bg.Tween(Prop.AnchoredX, -offset, .35f).With(Ease.ExpoIn).After(lastTime).WhenDone(() => Object.Active = false);

        static void Wipe(Image stroke, float delay)
        {
            stroke.StopTweens();
            stroke.FillAmount = 0;
            stroke.Tween(Prop.Fill, 1, .12f).After(delay);
        }
    }

    /// <param name="look">The hero's skeleton in the fight; the cut-in wears its skin.</param>
    void PlayAnim(Skeleton? look)
    {
        StopRoutines();
        StartRoutine(WaitTask());
        spin_role.Object.Active = look?.Rig == spin_role.Rig;
        ghost.Object.Active = false;
        if (spin_role.Object.Active) spin_role.SkinName = ghost.SkinName = look!.SkinName;
    }

    IEnumerator WaitTask()
    {
        yield return new WaitSeconds(.3f);
        ZSoundTool.PlaySound("Effect_Heroshow");
        yield return new WaitSeconds(.15f);
        spin_role.Play(0, "burst");
        yield return new WaitSeconds(Shout - .45f);
        ShowGhost();
    }

    void ShowGhost()
    {
        var picture = ghost.Get<SkeletonVisual>()!;
        picture.Appear(alpha: .5f);
        picture.Tween(Prop.Alpha, 0, .6f).WhenDone(() => ghost.Object.Active = false);
        ghost.Play(0, "burst");
        var heart = ghost.Object.Parent!.Transform;
        heart.StopTweens();
        Prop.Zoom.Set(heart, 1);
        heart.Tween(Prop.Zoom, 3, .5f).With(Ease.QuartIn);
    }
}
