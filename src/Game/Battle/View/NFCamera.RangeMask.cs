using System.Numerics;

namespace Keepfall.Game;

/// <summary>The mask over the part of the screen at which the dragged skill can't be aimed, shown while the pointer is there.</summary>
public sealed partial class NFCamera
{
    /// <summary>A child of the canvas.</summary>
    public UiRect? rangeMask;

    /// <summary>Markers on the mask's left and right edge; the one that borders the allowed range is shown.</summary>
    public SceneObject? rangeLeft, rangeRight;

    public bool rangeMaskActive => rangeMask.Live()?.Object.Active == true;

    /// <param name="min">With <paramref name="max"/>, the screen points that bound the allowed range, in either order.</param>
    public void ShowRangeMask(Vector2 min, Vector2 max, Vector2 pointer)
    {
        if (min.X > max.X) (min, max) = (max, min);
        var onLeft = pointer.X < min.X;
        rangeMask!.Object.Active = onLeft || pointer.X > max.X;
        if (!rangeMaskActive || canvas?.Camera is not { } eye) return;
        eye.ScreenToLocal(canvas.Transform, new(onLeft ? 0 : max.X, 0), out var lower);
        eye.ScreenToLocal(canvas.Transform, new(onLeft ? min.X : Screen.Width, Screen.Height), out var upper);
        rangeMask.AnchoredPosition = (lower + upper) / 2;
        rangeMask.SizeDelta = upper - lower;
        rangeLeft?.Active = !onLeft;
        rangeRight?.Active = onLeft;
    }

    protected override void OnFrame()
    {
        if (!rangeMask.IsLive()) return;
        if (NFController.current is not { skillDraging: true } control)
        {
            rangeMask.Object.Active = false;
            return;
        }
        control.CheckCanRange(out var min, out var max);
        ShowRangeMask(min, max, control.lastScreenPoint);
    }
}
