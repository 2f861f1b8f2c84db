namespace Keepfall.Game;

public static partial class TrasformTool
{
    /// <summary>Whether an item is fully inside the viewport; touching the right or upper edge counts as outside.</summary>
    public static bool RectInView(this ScrollView scroll, UiRect item)
    {
        var (view, area, at) = (ViewOf(scroll).Area, item.Area, scroll.Content.AnchoredPosition + item.AnchoredPosition);
        return view.Contains(area.Min + at) && view.Contains(area.Max + at);
    }

    /// <summary>Where the content has to be for the item to be seen, with the least scrolling: its anchored x, or y when not <paramref name="hOrV"/>.</summary>
    public static float GetRectInViewValue(this ScrollView scroll, UiRect item, bool hOrV)
    {
        var (low, high) = (item.Area.Min + item.AnchoredPosition, item.Area.Max + item.AnchoredPosition);
        var (view, content, now) = (ViewOf(scroll).Size, scroll.Content.Size, scroll.Content.AnchoredPosition);
        return hOrV
            ? FloatTool.Clamp(FloatTool.Clamp(now.X, -low.X, view.X - high.X), view.X - content.X, 0)
            : FloatTool.Clamp(FloatTool.Clamp(now.Y, -low.Y - view.Y, -high.Y), 0, content.Y - view.Y);
    }

    static UiRect ViewOf(ScrollView scroll) => scroll.Viewport ?? scroll.Object.Rect;
}
