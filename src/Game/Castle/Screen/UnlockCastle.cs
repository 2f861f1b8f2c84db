/*
 * Runs the unlocking panel as a chain of routines. Open stores where the castle and the texts
 * rest, moves them aside and starts AnimTask, which brings them back one after another. AnimEnd
 * cuts that short and jumps to the same final state, so it needs the positions that Open stored.
 * Both paths end in AllowClose, and only after its delay does Close start CloseTask.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Celebrates the unlocking of the castle: it grows, steps aside for the texts, and on closing flies into the home screen's button.</summary>
public sealed class UnlockCastle : QelSingleton<UnlockCastle>
{
    const float SlideTime = .3f, TextStartX = -200, CloseDelay = 1;

    Routine? animTask;
    /// <summary>
    /// The resting places, read in Open before anything is moved. They are the targets of the
    /// slides.
    /// </summary>
    Vector2 castlePos, titlePos, contextPos;
    bool canClose;

    public Skeleton castleSkeleton = null!;
    public Particles showParticleSystem = null!, loopParticleSystem = null!;
    public CanvasGroup canvasGroup = null!, bg = null!, title = null!, context = null!;
    public Button closeBT = null!;

    /// <summary>Raised after the panel is gone.</summary>
    public event QelEvent? OnClose;

    UiRect CastleRect => castleSkeleton.Object.Rect;

    public void Open()
    {
        castlePos = MoveAside(CastleRect, 0);
        titlePos = MoveAside(title.Object.Rect, TextStartX);
        contextPos = MoveAside(context.Object.Rect, TextStartX);
        title.Alpha = 0;
        context.Alpha = 0;
        // Hidden until the panel has faded in, so that the castle is first seen growing.
        castleSkeleton.Object.Active = false;
        animTask = StartRoutine(AnimTask());
    }

    /// <summary>Skips the rest of the opening animation.</summary>
    public void AnimEnd()
    {
        // The routine must stop first, or its later steps would start the slides and the glow
        // again.
        animTask?.Stop();
        canvasGroup.StopTweens(complete: true);
        // The skip can come during the fade, before AnimTask has switched the castle on.
        castleSkeleton.Object.Active = true;
        castleSkeleton.Play(0, "idle", loop: true);
        ShowGlow();
        // Starting a slide and completing it at once puts the castle at its resting place, whether
        // or not an earlier slide was under way.
        Slide(CastleRect, castlePos).Stop(complete: true);
        Bring(title, titlePos).Stop(complete: true);
        Bring(context, contextPos).Stop(complete: true);
        StartRoutine(AllowClose());
    }

    /// <summary>Does nothing until a second after the opening animation.</summary>
    public void Close()
    {
        if (!canClose) return;
        // Cleared at once, so that a second click can't start a second CloseTask.
        canClose = false;
        StartRoutine(CloseTask());
    }

    protected override void OnWake()
    {
        base.OnWake();
        closeBT.Clicked += Close;
    }

    static Vector2 MoveAside(UiRect rect, float x)
    {
        // Only X changes; the returned position still has the old one.
        var rest = rect.AnchoredPosition;
        rect.AnchoredPosition = rest with { X = x };
        return rest;
    }

    static Tween Slide(UiRect rect, Vector2 to)
    {
        // An earlier slide of the same rect would pull against the new one.
        rect.StopTweens();
        return rect.Tween(Prop.Anchored, to, SlideTime).With(Ease.CircOut);
    }

    static Tween Bring(CanvasGroup text, Vector2 to) => Tween.Together(Slide(text.Object.Rect, to), text.Tween(Prop.GroupAlpha, 1, SlideTime));

    void ShowGlow()
    {
        showParticleSystem.Stop(clear: true);
        loopParticleSystem.Play();
    }

    IEnumerator AnimTask()
    {
        yield return canvasGroup.FadeIn();
        castleSkeleton.Object.Active = true;
        var grown = false;
        // The flag turns when the animation has played through, and the loop below waits for it
        // frame by frame.
        castleSkeleton.Play(0, "chuxian")!.Passed += _ => grown = true;
        showParticleSystem.Play();
        ZSoundTool.PlaySound("Effect_Castle_Show");
        while (!grown) yield return null;
        castleSkeleton.Play(0, "idle", loop: true);
        yield return Tween.Wait(.5f);
        ShowGlow();
        yield return Tween.Wait(.5f);
        Slide(CastleRect, castlePos);
        // Slightly longer than SlideTime, so the castle has arrived before the title comes. The
        // wait of .15 after the title is half a slide, so the two texts overlap.
        yield return Tween.Wait(.35f);
        Bring(title, titlePos);
        yield return Tween.Wait(.15f);
        Bring(context, contextPos);
        StartRoutine(AllowClose());
    }

    IEnumerator AllowClose()
    {
        yield return Tween.Wait(CloseDelay);
        canClose = true;
    }

    IEnumerator CloseTask()
    {
        const float FadeTime = .1f;
        yield return Tween.Together(bg.FadeOut(FadeTime), title.FadeOut(FadeTime), context.FadeOut(FadeTime));
        // Without the home screen's button there is nowhere to fly to, and the panel just goes
        // after the fade.
        if (MainWidget.instance?.castleBut is { } button)
            yield return Tween.Together(Transform.Tween(Prop.Position, button.GetCenterPos(), SlideTime), Transform.Tween(Prop.Zoom, 0, SlideTime));
        Object.Destroy();
        OnClose?.Invoke();
    }
}
