namespace Keepfall.Game;

/// <summary>The names of the buildings, and of the prizes on the large map.</summary>
public static partial class GamePara
{
    // By quality.
    static readonly string[] prizeColors = ["FFFFFF", "63C2FF", "AE9AFF", "FFC26A", "FF684A"];

    public static string GetCastleTypeName(MainSystemType type) => bigMapCastleNames[(int)type];

    /// <summary>The item that a building produces, or 0.</summary>
    public static int GetPrizeIdByTargetSystemType(MainSystemType type) => type switch
    {
        MainSystemType.Main => ItemId.CastleExperience,
        MainSystemType.Skill => ItemId.RandomSkillFragment,
        MainSystemType.Coin => ItemId.Coin,
        MainSystemType.Parts => ItemId.RandomPartFragment,
        MainSystemType.Role => ItemId.HeroExperience,
        _ => 0,
    };

    /// <summary>The item's name in its colour.</summary>
    public static string GetBigMapPrizeName(Prize prize)
    {
        var id = int.Parse(prize.id);
        var name = GetItemConf(id).GetVal("name", "");
        var color = prize.type switch
        {
            PrizeType.coin => "FFDA82",
            PrizeType.bigmap_tili => "A6EA45",
            PrizeType.skill => ColorOf(Quality(GetSkillConfig(id >= Prize.SkillCards ? id - Prize.SkillCards : id))),
            PrizeType.plugin => ColorOf(Quality(GetCastleParts(id))),
            _ => prizeColors[0],
        };
        return $"<color=#{color}>{name}</color>";

        static string ColorOf(int quality) => prizeColors.ElementAtOrDefault(quality) ?? prizeColors[0];
    }
}
