namespace Keepfall.Engine;

/// <summary>Makes its rectangle as large as the contents want: the text, the sprite or the group on the same object.</summary>
public class SizeFitter : LayoutPart
{
    public bool FitWidth { get; set; } = true;

    public bool FitHeight { get; set; } = true;

    /// <summary>Added to what the contents want.</summary>
    public Edges Padding { get; set; }

    /// <summary>Maximum width; wrapping texts continue on further lines.</summary>
    public float MostWidth { get; set; } = float.PositiveInfinity;

    /// <summary>Applies the fitted size now on one axis: 0 for width, 1 for height.</summary>
    public void Fit(int axis)
    {
        if (Wanted(axis) is not { } wanted) return;
        var rect = Object.Rect;
        var size = rect.Size;
        size[axis] = wanted;
        rect.SetSize(size);
    }

    /// <summary>The fitted size on an axis; null if that axis isn't fitted.</summary>
    internal float? Wanted(int axis)
    {
        if (!(axis == 0 ? FitWidth : FitHeight)) return null;
        var size = Layouts.Preferred(Object, axis) + (axis == 0 ? Padding.Width : Padding.Height);
        return axis == 0 ? MathF.Min(size, MostWidth) : size;
    }

    private protected override int Signature()
    {
        var hash = HashCode.Combine(Object.Rect.SizeVersion, FitWidth, FitHeight, Padding, MostWidth);
        // A group on the same object watches its children itself.
        foreach (var component in Object.Components)
            if (component is IPreferredSize sized) hash = HashCode.Combine(hash, sized.PreferredSize);
        return hash;
    }
}
