namespace Keepfall.Game;

/// <summary>The names of the qualities 0 to 4.</summary>
public static class Qualities
{
    static readonly string[] names = ["", "精良", "稀有", "史诗", "传说"];

    public static string NameOf(int quality) => names[quality];

    /// <summary>Writes "稀有组件" or the like in the colour that its frame has, too.</summary>
    public static void ShowCardKind(this Label label, PrizeType type, int quality)
    {
        quality = Math.Clamp(quality, 0, names.Length - 1);
        label.Text = names[quality] + (type == PrizeType.skill ? "技能" : "组件");
        label.Color = GamePara.GetToolNameColorByQuality(quality, "");
    }
}
