using System.Numerics;

namespace Keepfall.Game;

/// <summary>The finger, the keys and the glow by which a guide points.</summary>
public sealed partial class NoviceC
{
    /// <summary>Canvas units between the dots of a drag's way, and how far the way bends upwards.</summary>
    const float DotStep = 22, Bend = .16f;

    /// <summary>Canvas units that the hand needs on the right of its tip.</summary>
    const float HandWidth = 110;

    public SceneObject fingerImg = null!;

    /// <summary>The ripple under the finger's tip.</summary>
    public Image fingerFx = null!;

    /// <summary>Carried by the finger while it drags.</summary>
    public SceneObject fingerMouse = null!;

    /// <summary>Copied for each dot of a drag's way.</summary>
    public SceneObject dot = null!, dots = null!;

    /// <summary>Glows round what is being explained.</summary>
    public Image breathImage = null!;

    public GuideKeys keys = null!;

    GuideTarget? fingerFrom, fingerTo, keysBeside;

    /// <summary>How far the finger has come from the one to the other.</summary>
    float fingerWay;

    /// <summary>At the right edge the hand reaches to the left.</summary>
    bool isTurned;

    Tween motion;
    CanvasGroup FingerGroup => fingerImg.Get<CanvasGroup>()!;

    /// <summary>Taps at the target.</summary>
    public void ShowFingerPoint(GuideTarget target)
    {
        StartFinger(target, target, drags: false);
        fingerFx.Appear();
        motion = fingerImg.Transform.ScaleFrom(1.5f, .75f).With(Ease.SineInOut).Repeat(kind: LoopKind.Yoyo);
    }

    /// <summary>Presses at the start, moves to the end and lets go.</summary>
    public void ShowFingerDrag(GuideTarget start, GuideTarget end)
    {
        StartFinger(start, end, drags: true);
        fingerFx.Appear();
        fingerImg.Transform.LocalScale = new(1.5f);
        motion = Tween.InOrder(
            Alpha(1, 0), Way(0, 0), Zoom(1, .5f), Way(1, 1), Tween.Wait(.3f), Tween.Together(Zoom(1.5f, .3f), Alpha(0, .3f))).Repeat();
    }

    /// <summary>Moves to and fro.</summary>
    public void ShowFingerMoveLoop(GuideTarget one, GuideTarget other)
    {
        StartFinger(one, other, drags: false);
        fingerImg.Transform.LocalScale = Vector3.One;
        motion = Way(1, 1).With(Ease.SineInOut).Repeat(kind: LoopKind.Yoyo);
    }

    /// <summary>Taps at the start, then at the end.</summary>
    public void ShowFingerPointMoveLoop(GuideTarget start, GuideTarget end)
    {
        StartFinger(start, end, drags: false);
        fingerFx.Appear();
        fingerImg.Transform.LocalScale = new(1.5f);
        motion = Tween.InOrder(
            Alpha(1, 0), Way(0, 0), Zoom(1, .75f), Sound(), Zoom(1.5f, .75f), Way(1, .5f), Tween.Wait(.3f), Zoom(1, .75f), Sound(),
            Tween.Together(Zoom(1.5f, .3f), Alpha(0, .3f))).Repeat();

        static Tween Sound() => Tween.Call(static () => ZSoundTool.PlaySound("button_click02"));
    }

    /// <summary>Shows the keys that do the same as a control, to the right of it.</summary>
    public void ShowKeys(GuideTarget control, params Key[] which)
    {
        keysBeside = control;
        keys.Show(which);
    }

    public void HiddenFinger()
    {
        motion.Stop();
        fingerFrom = fingerTo = null;
        fingerImg.Active = fingerFx.Object.Active = dots.Active = false;
        keys.Object.Active = false;
        Unlight();
    }

    /// <summary>Lights the target up, with a glow round it.</summary>
    public void ShowBreathImage(GuideTarget target)
    {
        Light(target, usable: false);
        breathImage.Appear(alpha: .35f);
        breathImage.Tween(Prop.Alpha, 1, .8f).With(Ease.SineOut).Repeat(kind: LoopKind.Yoyo);
    }

    public void CloseBreathImage()
    {
        breathImage.Object.Active = false;
        Unlight();
    }

    Tween Way(float to, float seconds) => Tween.Value(() => fingerWay, way => fingerWay = way, to, seconds);

    Tween Zoom(float to, float seconds) => fingerImg.Transform.Tween(Prop.Zoom, to, seconds).With(Ease.SineIn);

    Tween Alpha(float to, float seconds) => FingerGroup.Tween(Prop.GroupAlpha, to, seconds);

    void StartFinger(GuideTarget from, GuideTarget to, bool drags)
    {
        motion.Stop();
        (fingerFrom, fingerTo) = (from, to);
        fingerWay = 0;
        FingerGroup.Alpha = 1;
        fingerFx.Object.Active = false;
        fingerImg.Active = true;
        fingerMouse.Active = dots.Active = drags;
        FollowTargets();
    }

    void FollowTargets()
    {
        if (keys.Object.Active && keysBeside is { Shows: true })
        {
            var control = AreaOn(keysBeside);
            keys.Object.Rect.AnchoredPosition = new(control.Max.X + 12 + keys.Count * 33, control.Center.Y + 10);
        }
        if (fingerFrom is not { Shows: true } || fingerTo is not { Shows: true }) return;
        var from = (fingerFrom == lit ? litArea : AreaOn(fingerFrom)).Center;
        var to = fingerTo == fingerFrom ? from : AreaOn(fingerTo).Center;
        fingerImg.Rect.AnchoredPosition = OnWay(from, to, fingerWay);
        var turns = fingerTo == fingerFrom && from.X > Object.Rect.Size.X / 2 - HandWidth;
        if (turns != isTurned) fingerImg.Transform.LocalAngles = new(0, 0, turns ? -90 : 0);
        isTurned = turns;
        if (fingerFx.Object.Active) fingerFx.Rect.AnchoredPosition = from;
        if (dots.Active) LayDots(from, to);
    }

    void LayDots(Vector2 from, Vector2 to)
    {
        var count = Math.Max(2, (int)(Vector2.Distance(from, to) / DotStep));
        if (dots.ChildCount != count) dots.ResetChildrenCount(count, () => dot.Copy(dots));
        for (var i = 0; i < count; i++)
        {
            dots.Child(i).Active = true;
            dots.Child(i).Rect.AnchoredPosition = OnWay(from, to, i / (count - 1f));
        }
    }

    Vector2 OnWay(Vector2 from, Vector2 to, float way)
    {
        var bend = dots.Active ? Vector2.Distance(from, to) * Bend * 4 * way * (1 - way) : 0;
        return Vector2.Lerp(from, to, way).AddY(bend);
    }
}
