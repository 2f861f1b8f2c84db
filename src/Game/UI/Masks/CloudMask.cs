namespace Keepfall.Game;

/// <summary>A transition in which two cloud banks close over the screen and part again.</summary>
public sealed class CloudMask : Component
{
    const float SlideTime = 1;

    /// <summary>Distance off screen, in bank widths; above 1 because a bank reaches past the middle.</summary>
    const float Way = 1.3f;

    /// <summary>Authored in their closed positions.</summary>
    public UiRect left = null!, right = null!;

    public void Open()
    {
        Object.Active = true;
        Slide(from: 1, to: 0, SlideTime);
    }

    /// <summary>Covers the screen at once.</summary>
    public void NoMoveOpen()
    {
        Object.Active = true;
        Slide(0, 0, 0);
    }

    public void Close() => Slide(from: 0, to: 1, SlideTime).WhenDone(() => Object.Active = false);

    /// <param name="from">1 is just outside the screen, 0 in the middle.</param>
    Tween Slide(float from, float to, float seconds)
    {
        Move(right, right.Size.X * Way);
        return Move(left, -left.Size.X * Way);

        Tween Move(UiRect half, float way)
        {
            half.StopTweens();
            half.AnchoredPosition = half.AnchoredPosition with { X = way * from };
            return half.Tween(Prop.AnchoredX, way * to, seconds);
        }
    }
}
