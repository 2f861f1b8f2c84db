using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// What guides lay over the game: a mask that takes touches, a darkening with a hole, a finger, a talk panel, and the button that skips the guide.
/// </summary>
public sealed partial class NoviceC : Component
{
    /// <summary>Canvas units around a lit control, and seconds until the hole has moved there.</summary>
    const float HoleMargin = 10, SlideTime = .25f;

    /// <summary>Takes all touches while it is active, except over the control that the player should use.</summary>
    public GuideMask mask = null!;

    /// <summary>Darkens everything; its hole is the lit place.</summary>
    public CanvasGroup holeMask = null!;
    public UiRect hole = null!;

    GuideTarget? lit, alsoLit;
    Area litArea, lastHole;
    double slideStart = double.NegativeInfinity;
    bool usable;

    /// <summary>The player can do nothing but what the guide lets through.</summary>
    public bool Blocks => mask.Object.ActiveInScene && !IsStory;

    /// <summary>A story comes before the guide, which goes on after it.</summary>
    internal static bool IsStory => ZUserData.instance is { isPlayStory: true };

    /// <summary>The player may use everything, or nothing.</summary>
    public void SetMask(bool on) => mask.Object.Active = on;

    /// <summary>Darkens everything but the target.</summary>
    /// <param name="usable">The player may use it; everything else takes no touches then.</param>
    public void Light(GuideTarget target, bool usable, GuideTarget? also = null)
    {
        var moves = lit is not null;
        (lit, alsoLit, this.usable) = (target, also, usable);
        if (usable) SetMask(true);
        lastHole = moves ? AreaOf(hole) : Around(AreaOn(target));
        slideStart = moves ? Time.ExactUnscaled : double.NegativeInfinity;
        holeMask.Object.Active = true;
        if (!moves) holeMask.FadeIn(SlideTime);
        PlaceTalk();
        OnLateFrame();
    }

    public void Unlight()
    {
        lit = alsoLit = null;
        mask.open = mask.alsoOpen = default;
        holeMask.StopTweens();
        holeMask.Object.Active = false;
    }

    protected override void OnWake()
    {
        holeMask.Object.Active = fingerFx.Object.Active = fingerImg.Active = textParent.Object.Active = breathImage.Object.Active = keys.Object.Active = false;
        mask.Object.Active = pass.Active = false;
        mask.Clicked += ClickMask;
    }

    protected override void OnFrame()
    {
        TypeLine();
        if (Blocks && !skipQuestion.Active && (Keys.WentDown(Key.Space) || Keys.WentDown(Key.Enter))) ClickMask();
    }

    protected override void OnLateFrame()
    {
        if (lit is { Shows: true })
        {
            litArea = AreaOn(lit);
            var part = Math.Clamp((float)(Time.ExactUnscaled - slideStart) / SlideTime, 0, 1);
            Place(hole, Blend(lastHole, Around(litArea), Ease.SineOut.At(part)));
            mask.open = usable ? litArea : default;
            mask.alsoOpen = usable && alsoLit is { Shows: true } ? AreaOn(alsoLit) : default;
            if (breathImage.Object.Active) Place(breathImage.Rect, litArea);
        }
        FollowTargets();
        MakeWay();
        var group = Get<CanvasGroup>()!;
        (group.Alpha, group.BlocksRaycasts) = (IsStory ? 0 : 1, !IsStory);
    }

    /// <summary>Where a target lies on the overlay, which fills the screen, counted from its middle.</summary>
    Area AreaOn(GuideTarget target)
    {
        var (screen, unit, middle) = (target.Screen, Object.Rect.Size / Screen.Size, Screen.Size / 2);
        return Area.FromCorners((screen.Min - middle) * unit, (screen.Max - middle) * unit);
    }

    static Area Around(Area target) => Area.FromCorners(target.Min - new Vector2(HoleMargin), target.Max + new Vector2(HoleMargin));

    static Area AreaOf(UiRect rect) => new(rect.AnchoredPosition.X - rect.Size.X / 2, rect.AnchoredPosition.Y - rect.Size.Y / 2, rect.Size.X, rect.Size.Y);

    static void Place(UiRect rect, Area area)
    {
        if (rect.AnchoredPosition != area.Center) rect.AnchoredPosition = area.Center;
        if (rect.SizeDelta != area.Size) rect.SizeDelta = area.Size;
    }

    static Area Blend(Area from, Area to, float part) =>
        Area.FromCorners(Vector2.Lerp(from.Min, to.Min, part), Vector2.Lerp(from.Max, to.Max, part));
}
