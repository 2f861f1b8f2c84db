namespace Keepfall.Game;

static class ScrollEnds
{
    /// <summary>Whether the last row is in view.</summary>
    public static bool IsAtEnd(this ScrollView list) => list.VerticalPosition * (list.Content.Size.Y - list.Object.Rect.Size.Y) < 1;

    /// <summary>Moves smoothly to the last row.</summary>
    public static void GlideToEnd(this ScrollView list, float seconds)
    {
        list.Stop();
        list.Content.Tween(Prop.AnchoredY, Math.Max(0, list.Content.Size.Y - list.Object.Rect.Size.Y), seconds);
    }
}
