using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// The transform of everything on a canvas: a rectangle anchored to its parent's. Anchors and pivot are fractions, size = parent's size x (AnchorMax
/// - AnchorMin) + SizeDelta, and AnchoredPosition is the pivot's offset from the anchors. Setting anchors or pivot keeps SizeDelta and
/// AnchoredPosition, so the element moves or resizes.
/// </summary>
public sealed class UiRect : Transform
{
    Vector2 anchorMin = new(.5f);
    Vector2 anchorMax = new(.5f);
    Vector2 pivot = new(.5f);
    Vector2 anchoredPosition;
    Vector2 sizeDelta = new(100);
    float z;

    // Size and reference are recomputed lazily from the parent's rectangle. While this is stale, all descendants are too.
    bool stale = true;
    Vector2 size;
    Vector2 reference;

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Set(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Set(ref anchorMax, value);
    }

    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Set(ref sizeDelta, value);
    }

    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set
        {
            if (anchoredPosition == value) return;
            anchoredPosition = value;
            Moved();
        }
    }

    public override Vector3 LocalPosition
    {
        get
        {
            RefreshRect();
            return new(reference + anchoredPosition, z);
        }
        set
        {
            RefreshRect();
            var anchored = new Vector2(value.X, value.Y) - reference;
            if (anchored == anchoredPosition && value.Z == z) return;
            anchoredPosition = anchored;
            z = value.Z;
            Moved();
        }
    }

    /// <summary>The distance of the lower left corner from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
        }
    }

    /// <summary>The distance of the upper right corner from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    public Vector2 Size
    {
        get
        {
            RefreshRect();
            return size;
        }
    }

    /// <summary>The rectangle in local space, with the pivot at the origin.</summary>
    public Area Area
    {
        get
        {
            RefreshRect();
            return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>Incremented whenever the size may have changed; layouts and visuals compare it.</summary>
    public int SizeVersion { get; private set; }

    /// <summary>Makes the rectangle this large, whatever its anchors.</summary>
    public void SetSize(Vector2 value) => SizeDelta += value - Size;

    /// <summary>Bottom left, top left, top right, bottom right in the world.</summary>
    public void WorldCorners(Span<Vector3> corners)
    {
        var area = Area;
        corners[0] = PointToWorld(new(area.X, area.Y, 0));
        corners[1] = PointToWorld(new(area.X, area.Y + area.Height, 0));
        corners[2] = PointToWorld(new(area.X + area.Width, area.Y + area.Height, 0));
        corners[3] = PointToWorld(new(area.X + area.Width, area.Y, 0));
    }

    internal override Transform CopyPlace() => new UiRect
    {
        anchorMin = anchorMin,
        anchorMax = anchorMax,
        pivot = pivot,
        anchoredPosition = anchoredPosition,
        sizeDelta = sizeDelta,
        z = z,
        LocalRotation = LocalRotation,
        LocalScale = LocalScale,
    };

    internal override void PlaceChanged()
    {
        SizeVersion++;
        if (!stale)
        {
            stale = true;
            foreach (var child in Object.Children) child.Transform.PlaceChanged();
        }
        Moved();
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        PlaceChanged();
    }

    void RefreshRect()
    {
        if (!stale) return;
        var above = Parent is UiRect parent ? parent.Area : default;
        size = above.Size * (anchorMax - anchorMin) + sizeDelta;
        reference = above.Min + above.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        stale = false;
    }
}
