namespace Keepfall.Game;

/// <summary>Narrows a rectangle to the least of its limits; it never widens it.</summary>
public sealed class ExpandWidthToMaxLayout : Component
{
    public UiRect? rect, parentRect;
    public float maxWidth = 400, minWidth = 100;

    /// <summary>Kept free of the parent's width.</summary>
    public float offset;

    /// <param name="forceUpdate">Lays the rectangle out at once.</param>
    public void UpdateSize(bool forceUpdate)
    {
        if (rect is null || parentRect is null) return;
        var room = MathF.Min(parentRect.Size.X - offset, rect.Size.X);
        rect.SetSize(MathF.Min(room, MathF.Min(minWidth, maxWidth)), rect.Size.Y);
        if (forceUpdate) rect.FlushSize();
    }

    protected override void OnWake()
    {
        rect = Object.Rect;
        parentRect = rect.Parent as UiRect;
    }

    protected override void OnFrame() => UpdateSize(forceUpdate: true);
}
