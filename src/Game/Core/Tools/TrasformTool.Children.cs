using System.Numerics;

namespace Keepfall.Game;

public static partial class TrasformTool
{
    /// <summary>Deactivates and destroys all children; they stay in the child count until the end of the frame.</summary>
    public static void ClearChildren(this SceneObject parent)
    {
        foreach (var child in parent.Children.ToArray())
        {
            child.Active = false;
            child.Destroy();
        }
    }

    /// <summary>Adds children or removes the last ones until there are as many as needed; those that stay are left as they are.</summary>
    public static void ResetChildrenCount(this SceneObject parent, int needCount, Func<SceneObject>? creator, Action<int, SceneObject>? remove = null)
    {
        for (var missing = needCount - parent.ChildCount; missing > 0; missing--) creator!().SetParent(parent);
        for (var last = parent.ChildCount - 1; last >= needCount; last--)
        {
            var child = parent.Child(last);
            remove?.Invoke(last, child);
            child.DestroyNow();
        }
    }

    public static void SetLayer(this SceneObject of, string layer) => of.SetLayer(Layers.Number(layer));

    /// <summary>Sets the layer of the whole subtree, except objects tagged "IgnoreChangeLayer".</summary>
    public static void SetLayer(this SceneObject of, int layer)
    {
        if (of.Tag != "IgnoreChangeLayer") of.Layer = layer;
        foreach (var child in of.Children) child.SetLayer(layer);
    }

    public static void SetTag(this SceneObject of, string tag, bool withChildren)
    {
        of.Tag = tag;
        if (!withChildren) return;
        foreach (var child in of.Children) child.SetTag(tag, true);
    }

    /// <summary>The object's path and id, for logs.</summary>
    public static string GetPath(this SceneObject of) => $"{of.Path.Replace("/", "->")}->{of.Id}";

    /// <summary>The size that encloses the active children, plus padding. With <paramref name="children"/> each child is resized so first.</summary>
    public static Vector2 GetAutoSize(this UiRect rect, bool children, float left, float right, float top, float bottom) =>
        Enclosing(rect, children, new(left, top, right, bottom)).Size;

    /// <summary>Resizes to <see cref="GetAutoSize"/> and shifts the children to sit inside the padding; the pivot doesn't move.</summary>
    public static void AotuSize(this UiRect rect, bool children, float left, float right, float top, float bottom)
    {
        var area = Enclosing(rect, children, new(left, top, right, bottom));
        var places = rect.Object.Children.ToArray().Select(child => child.Transform.LocalPosition).ToArray();
        rect.SetSize(area.Size);
        var offset = (area.Min + area.Size * rect.Pivot).WithZ();
        foreach (var (i, place) in places.Index())
            if (rect.Object.Child(i) is { Active: true } child) child.Transform.LocalPosition = place - offset;
    }

    static Area Enclosing(UiRect rect, bool children, Edges padding)
    {
        Area? all = null;
        foreach (var child in rect.Object.Children)
        {
            if (!child.Active) continue;
            if (children) child.Rect.AotuSize(true, padding.Left, padding.Right, padding.Top, padding.Bottom);
            var own = child.Rect.Area;
            var area = own with { X = own.X + child.Rect.LocalPosition.X, Y = own.Y + child.Rect.LocalPosition.Y };
            all = all?.Union(area) ?? area;
        }
        if (all is not { } found) return rect.Area;
        return new(found.X - padding.Left, found.Y - padding.Bottom, found.Width + padding.Width, found.Height + padding.Height);
    }
}
