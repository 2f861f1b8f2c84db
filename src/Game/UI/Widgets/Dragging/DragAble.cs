using System.Numerics;

namespace Keepfall.Game;

/// <summary>Can be dragged out of its list, and always returns there when dropped; <see cref="OnDragEnd"/> handles the drop.</summary>
public sealed class DragAble : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Its parent during the drag, which draws it on top.</summary>
    public Transform dragParent = null!;

    /// <summary>Its anchors and pivot during the drag; null keeps its own.</summary>
    public QelLayoutStyle? dragLayout;

    QelLayoutStyle? layout;
    SceneObject? oldParent;
    int oldIndex;
    Vector3 oldPos;

    /// <summary>Raised with the pointer's screen position.</summary>
    public event QelEvent<DragAble, Vector2>? OnDragEnd;

    public void OnBeginDrag(PointerEvent e)
    {
        oldParent = Object.Parent;
        oldIndex = Object.Index;
        oldPos = Transform.LocalPosition;
        Object.SetParent(dragParent.Object, keepWorld: true);
        if (dragLayout is null || Transform is not UiRect rect) return;
        layout = rect.GetLayoutStyle();
        rect.SetLayoutStyle(dragLayout, staySize: true, stayPos: true);
    }

    public void OnDrag(PointerEvent e)
    {
        if (oldParent is null || e.Camera is not { } camera) return;
        Transform.Position = camera.ScreenToWorld(e.Position) with { Z = Transform.Position.Z };
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (oldParent is null) return;
        OnDragEnd?.Invoke(this, e.Position);
        Revert();
    }

    public void Revert()
    {
        if (oldParent.Live() is { } parent)
        {
            Object.SetParent(parent, keepWorld: true);
            Object.Index = oldIndex;
            if (layout is not null) Object.Rect.SetLayoutStyle(layout, staySize: true, stayPos: true);
            Transform.LocalPosition = oldPos;
        }
        oldParent = null;
    }

    protected override void OnDisable() => Revert();
}
