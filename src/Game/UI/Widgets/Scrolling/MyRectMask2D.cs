using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows its object only while it is fully inside a frame; for effects that can't be clipped.</summary>
public sealed class MyRectMask2D : Component
{
    /// <summary>Tolerance for edges that coincide.</summary>
    const float Rounding = .01f;

    /// <summary>The frame; without one the object is shown.</summary>
    public UiRect? parentTrans;

    protected override void OnLateFrame()
    {
        var inside = parentTrans is null || IsInside(parentTrans);
        var group = Object.GetOrAdd<CanvasGroup>();
        group.Alpha = inside ? 1 : 0;
        group.BlocksRaycasts = inside;
    }

    bool IsInside(UiRect frame)
    {
        Span<Vector3> own = stackalloc Vector3[4], outer = stackalloc Vector3[4];
        Object.Rect.WorldCorners(own);
        frame.WorldCorners(outer);
        var (low, high) = (own[0] - outer[0], outer[2] - own[2]);
        return MathF.Min(MathF.Min(low.X, low.Y), MathF.Min(high.X, high.Y)) >= -Rounding;
    }
}
