using System.Numerics;

namespace Keepfall.Game;

/// <summary>A turntable of items on an ellipse. It turns slowly by itself and follows the finger; items in front are larger and cover those behind.</summary>
public sealed class TurnRoundTool : Component, IPointerDown, IDrag, IPointerUp
{
    const float DragRate = .005f;

    float mRotateAngle;
    bool mIsDragging;

    /// <summary>The items in their places around the table.</summary>
    public List<UiRect> ItemTransformList { get; set; } = [];

    /// <summary>The same items, sorted into drawing order.</summary>
    public List<UiRect> mAssistmItemTransformList = [];

    /// <summary>Radians from one item to the next.</summary>
    public float mDeltaAngle;

    public float CenterX;
    public float CenterY;
    public float RadiusX = 500;
    public float RadiusY = 500;
    public float MinScale = .2f;
    public float MaxScale = 1;

    /// <summary>Radians a second; also scales the drag.</summary>
    public float Speed = .3f;

    /// <summary>Spacing of the items at the back: 1 is even, less packs them closer.</summary>
    public float AdjustArg = .2f;

    /// <summary>The tilt of the ellipse in radians.</summary>
    public float OriginalRotation;

    public bool IsAutoMove = true;

    /// <summary>Templates may set it, but nothing reads it.</summary>
    public float SpeedArg;

    /// <summary>Rotates the table and returns its new angle, 0 to 2π.</summary>
    public float AddToRotateAngle(float change)
    {
        var angle = mRotateAngle + change;
        return mRotateAngle = angle - MathF.Tau * MathF.Floor(angle / MathF.Tau);
    }

    /// <summary>Updates each item's position, scale and sibling order.</summary>
    public void SetPosiztionByDistance()
    {
        if (ItemTransformList.Count == 0) return;
        var (tiltSin, tiltCos) = MathF.SinCos(OriginalRotation);
        for (var i = 0; i < ItemTransformList.Count; i++)
        {
            var angle = mRotateAngle + mDeltaAngle * i;
            if (angle > MathF.Tau) angle -= MathF.Tau;
            angle = angle < MathF.PI ? Squeeze(angle) : MathF.Tau - Squeeze(MathF.Tau - angle);
            var (sin, cos) = MathF.SinCos(angle);
            var fromBack = angle < MathF.PI ? angle : MathF.Tau - angle;
            var item = ItemTransformList[i];
            item.AnchoredPosition = new(
                CenterX + sin * RadiusX * tiltCos + cos * RadiusY * tiltSin,
                CenterY + cos * RadiusY * tiltCos - sin * RadiusX * tiltSin);
            item.LocalScale = new(MinScale + fromBack * (MaxScale - MinScale) / MathF.PI);
        }
        mAssistmItemTransformList.Sort(AssistItemComparison);
        // Go from last to first, so that items already in order aren't moved.
        for (var (i, place) = (mAssistmItemTransformList.Count - 1, int.MaxValue); i >= 0; i--)
        {
            var item = mAssistmItemTransformList[i].Object;
            item.Index = place;
            place = item.Index - 1;
        }
    }

    public void OnPointerDown(PointerEvent e) => mIsDragging = true;

    public void OnPointerUp(PointerEvent e) => mIsDragging = false;

    public void OnDrag(PointerEvent e)
    {
        if (e.Camera is not { } camera || !camera.ScreenToLocal(Transform, e.Position, out var local)) return;
        var (x, y) = (local.X - CenterX, local.Y - CenterY);
        AddToRotateAngle(Vector2.Dot(e.Delta, new Vector2(y, -x).Unit()) * Speed * DragRate);
        SetPosiztionByDistance();
    }

    protected override void OnLateFrame()
    {
        if (!IsAutoMove || mIsDragging) return;
        AddToRotateAngle(-Speed * Time.UnscaledDelta);
        SetPosiztionByDistance();
    }

    static int AssistItemComparison(UiRect x, UiRect y) => x.LocalScale.X.CompareTo(y.LocalScale.X);

    /// <summary>Brings angles near the back closer to it.</summary>
    float Squeeze(float angle) => angle * (AdjustArg + (1 - AdjustArg) * angle / MathF.PI);
}
