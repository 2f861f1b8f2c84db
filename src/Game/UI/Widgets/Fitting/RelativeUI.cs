using System.Numerics;

namespace Keepfall.Game;

/// <summary>Places its rectangle by the lower left corner, measured from its parent's; an <see cref="AutomaticSize"/> arranges it.</summary>
public class RelativeUI : Component, IRelativeUI
{
    UiRect Rect => Object.Rect;

    public virtual IRelativeUI? Parent => Object.Parent?.Get<IRelativeUI>();

    public virtual Vector2 Size => Rect.Size;

    public virtual Vector2 Position => ParentSize * Rect.AnchorMin + Rect.OffsetMin;

    public Vector2 ParentSize => Parent?.Size ?? (Rect.Parent as UiRect)?.Size ?? Size;

    /// <summary>Resizes about the pivot.</summary>
    public void SetSize(Vector2 targetSize) => Rect.SetSize(targetSize);

    public virtual void SetPosition(Vector2 pos) => Rect.AnchoredPosition += pos - Position;
}
