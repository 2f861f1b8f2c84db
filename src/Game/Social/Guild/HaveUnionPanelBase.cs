using System.Numerics;

namespace Keepfall.Game;

/// <summary>A panel of the guild screen. Its parts slide in from both sides.</summary>
public abstract class HaveUnionPanelBase : Component
{
    const float SlideSeconds = .5f, SlideFrom = 1200;

    public ShowUnionPanel currentShowPanel;
    public UiRect leftRect = null!, rightRect = null!;

    Vector2 leftPos, rightPos;

    /// <summary>Shows the panel, or redraws it if it is open.</summary>
    public virtual void Open(bool showAnim)
    {
        if (Object.Active) return;
        ZSoundTool.PlaySound("Form_Open");
        Object.Active = true;
        if (!showAnim) return;
        Slide(leftRect, leftPos, -SlideFrom);
        Slide(rightRect, rightPos, SlideFrom);
    }

    public virtual void Close() => Object.Active = false;

    protected override void OnWake() => (leftPos, rightPos) = (leftRect.AnchoredPosition, rightRect.AnchoredPosition);

    static void Slide(UiRect part, Vector2 home, float from)
    {
        part.AnchoredPosition = home + new Vector2(from, 0);
        part.Tween(Prop.Anchored, home, SlideSeconds).With(Ease.CircOut);
    }
}
