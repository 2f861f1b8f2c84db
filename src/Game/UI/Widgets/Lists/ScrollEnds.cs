namespace Keepfall.Game;

static class ScrollEnds
{
    /// <summary>Whether the last row is in view.</summary>
    public static bool IsAtEnd(this ScrollView list) => list.VerticalPosition * (list.Content.Size.Y - list.Object.Rect.Size.Y) < 1;

    /// <summary>Moves a list just so far that one of its rows is in view.</summary>
    public static void Reveal(this ScrollView list, UiRect row)
    {
        var (top, view, from) = (-row.AnchoredPosition.Y - row.Size.Y / 2, list.Object.Rect.Size.Y, list.Content.AnchoredPosition.Y);
        list.Stop();
        list.Content.AnchoredPosition = list.Content.AnchoredPosition with { Y = Math.Clamp(from, top + row.Size.Y - view, Math.Max(0, top)) };
    }

    /// <summary>Moves smoothly to the last row.</summary>
    public static void GlideToEnd(this ScrollView list, float seconds)
    {
        list.Stop();
        list.Content.Tween(Prop.AnchoredY, Math.Max(0, list.Content.Size.Y - list.Object.Rect.Size.Y), seconds);
    }
}
