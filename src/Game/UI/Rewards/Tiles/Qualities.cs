namespace Keepfall.Game;

/// <summary>The names and colours of the qualities 0 to 4.</summary>
public static class Qualities
{
    static readonly (string Name, Color Color)[] all =
    [
        ("", Color.White),
        ("精良", Color.Parse("63C2FF")),
        ("稀有", Color.Parse("AB9AFF")),
        ("史诗", Color.Parse("FFC26A")),
        ("传说", Color.Parse("FF684A")),
    ];

    public static string NameOf(int quality) => all[quality].Name;

    /// <summary>Writes "稀有组件" or the like in the quality's colour.</summary>
    public static void ShowCardKind(this Label label, PrizeType type, int quality)
    {
        var (name, color) = all[Math.Clamp(quality, 0, all.Length - 1)];
        label.Text = name + (type == PrizeType.skill ? "技能" : "组件");
        label.Color = color;
    }
}
