namespace Keepfall.Engine;

/// <summary>Base of row and column layouts.</summary>
public abstract class LineLayout(int along) : ChildLayout
{
    public float Spacing { get; set; }

    /// <summary>Places the children in reverse order.</summary>
    public bool Reversed { get; set; }

    /// <summary>Stretches the children to fill the cross axis.</summary>
    public bool Stretch { get; set; }

    /// <summary>Shares the whole length equally among the children.</summary>
    public bool Share { get; set; }

    public override float Preferred(int axis)
    {
        var (sum, most) = (0f, 0f);
        var items = Items;
        for (var i = 0; i < items.Count; i++)
        {
            var size = Basis(items[i], axis);
            sum += size;
            most = MathF.Max(most, size);
        }
        return PaddingOf(axis) + (axis == along ? sum + Gaps(items.Count) : most);
    }

    public override void Place(int axis)
    {
        var room = Rect.Size[axis] - PaddingOf(axis);
        var align = Align.Fraction()[axis];
        var items = Items;
        if (axis != along)
        {
            for (var i = 0; i < items.Count; i++)
            {
                var size = Stretch ? room : Basis(items[i], axis);
                Put(items[i], axis, PaddingBefore(axis) + (room - size) * align, size);
            }
            return;
        }

        var (used, shares) = (Gaps(items.Count), 0f);
        for (var i = 0; i < items.Count; i++)
        {
            if (!Share) used += Basis(items[i], axis);
            shares += ShareOf(items[i]);
        }
        var left = room - used;
        var share = shares > 0 ? MathF.Max(0, left) / shares : 0;
        var at = PaddingBefore(axis) + (shares > 0 && left > 0 ? 0 : left * align);
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[Reversed ? items.Count - 1 - i : i];
            var size = (Share ? 0 : Basis(item, axis)) + share * ShareOf(item);
            Put(item, axis, at, size);
            at += size + Spacing;
        }
    }

    /// <summary>A child's size before spare room is shared out. Where the group sets the size, the preferred size counts, not the current one.</summary>
    float Basis(SceneObject child, int axis) =>
        (axis == along ? ShareOf(child) > 0 : Stretch) ? Layouts.Preferred(child, axis) : SizeOf(child, axis);

    float ShareOf(SceneObject child) => Share ? 1 : child.Get<LayoutItem>()?.Grow ?? 0;

    float Gaps(int count) => Math.Max(0, count - 1) * Spacing;

    private protected override int Settings() => HashCode.Combine(Spacing, Reversed, Stretch, Share);
}
