namespace Keepfall.Engine;

/// <summary>Updates the outdated layout groups and fitters once a frame, or on demand with <see cref="Flush"/>.</summary>
public static class Layouts
{
    static readonly List<LayoutPart> Parts = [];

    static Layouts()
    {
        World.Every(Phase.Layout, Run);
        World.OnReset(Parts.Clear);
    }

    /// <summary>Lays out a rectangle and everything active below it now, instead of at the end of the frame.</summary>
    public static void Flush(UiRect rect)
    {
        // Widths first, from the top down: how high a wrapped text gets depends on them.
        Place(rect.Object, 0);
        Place(rect.Object, 1);
    }

    /// <summary>How large an object wants to be along an axis: what its contents ask for, or what a <see cref="LayoutItem"/> says.</summary>
    public static float Preferred(SceneObject of, int axis)
    {
        var size = 0f;
        foreach (var component in of.Components)
        {
            if (!component.Running) continue;
            if (component is LayoutItem item && item.Size[axis] > 0) return item.Size[axis];
            if (component is IPreferredSize sized) size = MathF.Max(size, sized.PreferredSize[axis]);
            else if (component is ChildLayout group) size = MathF.Max(size, group.Preferred(axis));
        }
        return size;
    }

    internal static void Add(LayoutPart part)
    {
        part.Slot = Parts.Count;
        Parts.Add(part);
    }

    internal static void Remove(LayoutPart part)
    {
        if (part.Slot >= Parts.Count || Parts[part.Slot] != part) return;
        Parts[part.Slot] = Parts[^1];
        Parts[part.Slot].Slot = part.Slot;
        Parts.RemoveAt(Parts.Count - 1);
    }

    static void Run()
    {
        for (var i = 0; i < Parts.Count; i++)
        {
            if (!Parts[i].Outdated) continue;
            // A change here may resize the enclosing groups, so start at the outermost.
            var top = Parts[i].Object;
            while (top.Parent is { } above && above.Get<LayoutPart>() is { Running: true }) top = above;
            Flush(top.Rect);
        }
        foreach (var view in ScrollView.All) view.HideUnseen();
    }

    static void Place(SceneObject at, int axis)
    {
        foreach (var component in at.Components)
            if (component is SizeFitter { Running: true } fitter) fitter.Fit(axis);
        foreach (var component in at.Components)
            if (component is ChildLayout { Running: true } group) group.Place(axis);
        foreach (var child in at.Children)
            if (child.Active && child.Transform is UiRect) Place(child, axis);
        if (axis == 0) return;
        foreach (var component in at.Components)
            if (component is LayoutPart part) part.Settled();
    }
}
