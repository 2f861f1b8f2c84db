using System.Numerics;

namespace Keepfall.Game;

/// <summary>Places and sizes of rectangles on a canvas; children and walks in the other files.</summary>
public static partial class TrasformTool
{
    /// <summary>The lower left corner of a child, given by its centre and size, measured from that of its parent.</summary>
    public static Vector2 GetChildOffsetMin(this UiRect parent, Vector2 center, Vector2 size) => parent.Size / 2 + center - size / 2;

    /// <summary>The rectangle's lower left corner measured from that of its parent, for anchors that lie on one point.</summary>
    public static Vector2 GetOffsetMin(this UiRect rect) => rect.AnchoredPosition - AnchoredAtCorner(rect, rect.SizeDelta);

    public static Vector2 GetOffsetMinWithScale(this UiRect rect) =>
        rect.AnchoredPosition - AnchoredAtCorner(rect, rect.SizeDelta * rect.LocalScale.XY());

    public static void SetOffsetMin(this UiRect rect, Vector2 offset) => rect.AnchoredPosition = offset + AnchoredAtCorner(rect, rect.SizeDelta);

    public static void SetSize(this UiRect rect, float width, float height) => rect.SetSize(new(width, height));

    /// <summary>Anchors the rectangle to all four sides of its parent; its offsets stay.</summary>
    public static void SetRectFitAllScreen(this UiRect rect) => (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);

    public static QelLayoutStyle GetLayoutStyle(this UiRect rect) =>
        new() { anchorMax = rect.AnchorMax, anchorMin = rect.AnchorMin, pivot = rect.Pivot };

    /// <summary>Applies the style's anchors and pivot. <paramref name="stayPos"/> only works if the anchors don't change.</summary>
    public static void SetLayoutStyle(this UiRect rect, QelLayoutStyle style, bool staySize, bool stayPos)
    {
        var (size, anchored, pivot) = (rect.Size, rect.AnchoredPosition, rect.Pivot);
        rect.AnchorMax = style.anchorMax;
        rect.AnchorMin = style.anchorMin;
        rect.Pivot = style.pivot;
        if (staySize) rect.SetSize(size);
        if (stayPos) rect.AnchoredPosition = anchored + size * (style.pivot - pivot);
    }

    /// <summary>Sizes the image to its sprite, scaled down to the maximum height if needed.</summary>
    public static void SetNativeSizeWithMaxHeight(this Image image, float maxHeight)
    {
        image.TakeSpriteSize();
        var size = image.Rect.Size;
        if (size.Y > maxHeight) image.Rect.SetSize(size * (maxHeight / size.Y));
    }

    /// <summary>Cancels the parent's scale, so that the world scale is 1.</summary>
    public static void SetOneScale(this Transform trans) => trans.LocalScale = Vector3.One / (trans.Parent?.WorldScale ?? Vector3.One);

    /// <summary>Lays the rectangle out now, for code that needs the sizes.</summary>
    public static void FlushSize(this UiRect rect) => Layouts.Flush(rect);

    /// <summary>The middle in the world, wherever the pivot is.</summary>
    public static Vector3 GetCenterPos(this UiRect rect) => rect.PointToWorld(rect.Area.Center.WithZ());

    public static Vector3 GetCenterPosTrans(this Transform trans) => ((UiRect)trans).GetCenterPos();

    /// <summary>The lower edge's height in the world.</summary>
    public static float GetDownPosY(this UiRect rect) => rect.PointToWorld(new(0, rect.Area.Min.Y, 0)).Y;

    public static float GetUpPosY(this UiRect rect) => rect.PointToWorld(new(0, rect.Area.Max.Y, 0)).Y;

    /// <summary>The position of <paramref name="trans"/> in the local space of <paramref name="parent"/>.</summary>
    public static Vector3 GetLoaclPosition(this Transform trans, Transform parent) => parent.PointFromWorld(trans.Position);

    public static void SetLoaclPosition(this Transform trans, Transform parent, Vector3 position) => trans.Position = parent.PointToWorld(position);

    static Vector2 AnchoredAtCorner(UiRect rect, Vector2 size) => size * rect.Pivot - ((UiRect)rect.Parent!).Size * rect.AnchorMin;
}
