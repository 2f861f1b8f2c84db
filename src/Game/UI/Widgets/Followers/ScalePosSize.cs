using System.Numerics;

namespace Keepfall.Game;

/// <summary>Scales its position and size with its parent.</summary>
public sealed class ScalePosSize : Component
{
    public enum ScaleType
    {
        /// <summary>Scales each axis separately.</summary>
        All,
        /// <summary>Scales uniformly by the parent's height.</summary>
        Height,
        Width,
    }

    /// <summary>The designed position, from the parent's middle.</summary>
    public Vector2 pos;

    public Vector2 size = new(100);

    /// <summary>The parent's size in the design.</summary>
    public Vector2 parentSize = Screen.Reference;

    public ScaleType scaleType;

    /// <summary>Changes the scale, children included, instead of the rectangle's size.</summary>
    public bool useScale;

    protected override void OnLateFrame()
    {
        var rect = Object.Rect;
        var grown = ((UiRect)rect.Parent!).Size / parentSize;
        rect.LocalPosition = (pos * grown).WithZ();
        var now = size * scaleType switch
        {
            ScaleType.Height => new(grown.Y),
            ScaleType.Width => new(grown.X),
            _ => grown,
        };
        if (useScale) rect.LocalScale = new(now / rect.SizeDelta, 1);
        else rect.SizeDelta = now;
    }
}
