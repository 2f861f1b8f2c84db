namespace Keepfall.Game;

/// <summary>How the qualities of items look.</summary>
public static partial class GamePara
{
    static readonly string[] qualityNames = ["初始", "精良", "稀有", "史诗", "传说"];

    // The first colour is for everything without a quality.
    static readonly Color[] nameColors = Colors("CDD8D8", "64EBB6", "63C2FF", "AB9AFF", "FFC26A", "FE976E");
    static readonly Color[] levelColors = Colors("8ABBB8", "66F9D7", "49B9F9", "B17DFF", "FE9A39", "D1473E");
    static readonly Color[] backColors = Colors("9FAAAA", "3CC38E", "449BD8", "8271D6", "E69941", "D1473E");
    static readonly Color bestSkillColor = "FFA07A".HexStringToColor();

    /// <summary>The quality of an item, from 0 to 4.</summary>
    public static int GetToolQuality(int toolId) => Prize.GetTypeById(toolId) switch
    {
        PrizeType.exclusive_skill_card => 0,
        PrizeType.plugin => GetCastleParts(toolId).GetVal("quality", 0),
        PrizeType.skill => toolId >= Prize.SkillCards ? GetSkillConfig(toolId - Prize.SkillCards).GetVal("quality", 0) : 0,
        _ => GetItemConf(toolId).GetVal("quality", 0),
    };

    public static string GetToolQualityName(int quality) => qualityNames.ElementAtOrDefault(quality) ?? "";

    /// <summary>The colour of an item's name; the best skills have one of their own.</summary>
    public static Color GetToolNameColorByQuality(int quality, string type) => quality == 5 && type == "skill" ? bestSkillColor : Of(nameColors, quality);

    public static Color GetQualityLvColor(int quality) => Of(levelColors, quality);

    public static Color QualityBgColor(int quality) => Of(backColors, quality);

    /// <summary>The wildcard of a quality.</summary>
    public static int GetPurposecarId(int qualityId) => QUALITY_PURPOSECAR_ID[qualityId];

    static Color[] Colors(params string[] colors) => Array.ConvertAll(colors, color => color.HexStringToColor());

    static Color Of(Color[] colors, int quality) => colors[quality > 0 && quality < colors.Length ? quality : 0];
}
