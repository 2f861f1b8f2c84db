namespace Keepfall.Game;

/// <summary>A rectangle that templates keep on an object.</summary>
public sealed class RectClass : Component
{
    public float x, y, width, height;

    [RunTime]
    public Area Rect
    {
        get => new(x, y, width, height);
        set => (x, y, width, height) = (value.X, value.Y, value.Width, value.Height);
    }
}
