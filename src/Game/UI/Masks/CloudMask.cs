namespace Keepfall.Game;

/// <summary>Two banks of clouds that meet over the screen, and part again when there is something new to see.</summary>
public sealed class CloudMask : Component
{
    const float SlideTime = 1;

    /// <summary>How far a bank moves to be out of sight, in its own widths: it reaches over the middle.</summary>
    const float Way = 1.3f;

    /// <summary>In the template they lie where they cover the screen.</summary>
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
