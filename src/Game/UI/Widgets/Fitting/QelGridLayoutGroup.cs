namespace Keepfall.Game;

/// <summary>A grid that lets code place a single child; the next layout pass overrides that.</summary>
public sealed class QelGridLayoutGroup : GridLayout
{
    public IEnumerable<UiRect> children => Items.Select(static item => item.Rect);

    /// <param name="axis">0 across, 1 down.</param>
    /// <param name="pos">From the grid's left or upper edge.</param>
    public static void MySetChildAlongAxis(UiRect rect, int axis, float pos, float size) => Put(rect.Object, axis, pos, size);
}
