namespace Keepfall.Engine;

/// <summary>Makes its rectangle as large as the contents want: the text, the sprite or the group on the same object.</summary>
public class SizeFitter : LayoutPart
{
    public bool FitWidth { get; set; } = true;

    public bool FitHeight { get; set; } = true;

    /// <summary>Added to what the contents want.</summary>
    public Edges Padding { get; set; }

    /// <summary>It gets no wider than this; texts that wrap go on in further lines.</summary>
    public float MostWidth { get; set; } = float.PositiveInfinity;

    /// <summary>Takes the size along one axis now, 0 for the width and 1 for the height, if that axis is fitted.</summary>
    public void Fit(int axis)
    {
        if (Wanted(axis) is not { } wanted) return;
        var rect = Object.Rect;
        var size = rect.Size;
        size[axis] = wanted;
        rect.SetSize(size);
    }

    /// <summary>The size that it will take along an axis; none where it leaves the size alone.</summary>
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
            if (component is IPreferredSize { } sized) hash = HashCode.Combine(hash, sized.PreferredSize);
        return hash;
    }
}
