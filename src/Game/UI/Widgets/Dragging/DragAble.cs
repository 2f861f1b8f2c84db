using System.Numerics;

namespace Keepfall.Game;

/// <summary>Can be dragged out of its list. Wherever it is dropped, it goes back; who listens decides what the drop means.</summary>
public sealed class DragAble : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Where it lies meanwhile, above everything.</summary>
    public Transform dragParent = null!;

    SceneObject? oldParent;
    int oldIndex;
    Vector3 oldPos;

    /// <summary>Brings the pointer's place on the screen along.</summary>
    public event QelEvent<DragAble, Vector2>? OnDragEnd;

    public void OnBeginDrag(PointerEvent e)
    {
        (oldParent, oldIndex, oldPos) = (Object.Parent, Object.Index, Transform.LocalPosition);
        Object.SetParent(dragParent.Object, keepWorld: true);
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
            Transform.LocalPosition = oldPos;
        }
        oldParent = null;
    }

    protected override void OnDisable() => Revert();
}
