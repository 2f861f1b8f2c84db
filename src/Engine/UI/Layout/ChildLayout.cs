namespace Keepfall.Engine;

/// <summary>Base of layout groups: places the active children in order, and anchors them to its upper left corner.</summary>
public abstract class ChildLayout : LayoutPart
{
    readonly List<SceneObject> items = [];

    public Edges Padding { get; set; }

    /// <summary>Where the children lie when there is more room than they need.</summary>
    public Align Align { get; set; } = Align.TopLeft;

    protected UiRect Rect => Object.Rect;

    /// <summary>The active children that aren't <see cref="LayoutItem.Ignored"/>.</summary>
    protected IReadOnlyList<SceneObject> Items
    {
        get
        {
            items.Clear();
            foreach (var child in Object.Children)
                if (child.Active && child.Transform is UiRect && child.Get<LayoutItem>() is not { Ignored: true }) items.Add(child);
            return items;
        }
    }

    /// <summary>How large the group wants to be along an axis.</summary>
    public abstract float Preferred(int axis);

    /// <summary>Places and, where it is asked to, sizes the children along one axis: 0 across, 1 down.</summary>
    public abstract void Place(int axis);

    /// <summary>The size a child has or, if it fits itself to its contents, will have.</summary>
    protected static float SizeOf(SceneObject child, int axis)
    {
        foreach (var component in child.Components)
        {
            if (component is LayoutItem item && item.Size[axis] > 0) return item.Size[axis];
            if (component is SizeFitter { Running: true } fitter && fitter.Wanted(axis) is { } wanted) return wanted;
        }
        return child.Rect.Size[axis];
    }

    /// <summary>Puts a child's edge this far from the group's left or upper edge.</summary>
    protected static void Put(SceneObject child, int axis, float from, float size)
    {
        var rect = child.Rect;
        rect.AnchorMin = rect.AnchorMax = new(0, 1);
        var (delta, position) = (rect.SizeDelta, rect.AnchoredPosition);
        delta[axis] = size;
        position[axis] = axis == 0 ? from + size * rect.Pivot.X : -from - size * (1 - rect.Pivot.Y);
        rect.SizeDelta = delta;
        rect.AnchoredPosition = position;
    }

    protected float PaddingBefore(int axis) => axis == 0 ? Padding.Left : Padding.Top;

    protected float PaddingOf(int axis) => axis == 0 ? Padding.Width : Padding.Height;

    /// <summary>A hash of the subclass's settings, for change detection.</summary>
    private protected abstract int Settings();

    private protected override int Signature()
    {
        var hash = HashCode.Combine(Settings(), Padding, Align, Rect.SizeVersion);
        foreach (var child in Object.Children)
            if (child.Active && child.Transform is UiRect rect) hash = (hash ^ child.Id) * 16777619 ^ rect.SizeVersion;
        return hash;
    }
}
