namespace Keepfall.Game;

/// <summary>The log of what happened to the player in this run, one line each. Its colours are made for paper.</summary>
public static class WCSystemMessage
{
    const string PersonColor = "D94831", ChestColor = "439202", PackColor = "009C80", DarkText = "6B5B4B";

    /// <summary>From 1; common cards have 0.</summary>
    static readonly string[] qualityColors = [DarkText, "0575FF", "793BF7", "E77200", "EE4029"];

    static readonly Dictionary<PrizeType, string> prizeColors = new()
    {
        [PrizeType.coin] = "9B6218",
        [PrizeType.gem] = "9E37EE",
        [PrizeType.role] = PersonColor,
        [PrizeType.box] = ChestColor,
        [PrizeType.skin] = "EA4F94",
        [PrizeType.build_goods] = "04929B",
        [PrizeType.exp_goods] = "4245DF",
        [PrizeType.castle_exp] = "3487C7",
        [PrizeType.hero_debris] = "458AFE",
        [PrizeType.coupon] = "E77200",
    };

    [OfPlayer] public static readonly List<string> SYSTEM_MESSAGE = [];

    /// <summary>A line has been added since the player last looked.</summary>
    [field: OfPlayer] public static bool haveNoSeeSystemMessage { get; private set; }

    public static void seeSystemMessage() => haveNoSeeSystemMessage = false;

    /// <summary>Lists what the player got.</summary>
    public static void RecordGetAwardSystemMessage(List<Prize> prizes)
    {
        var got = string.Join(',', prizes.Where(static prize => prize.count > 0).Select(SetSystemPrize));
        if (got.Length > 0) RecordWCSystemMessage(SystemMessageType.Get, got);
    }

    public static string SetSystemPrize(Prize prize) => Colored(GetPrizeColor(prize), $"{prize.Name}x{prize.count}");

    /// <summary>Adds a line with the configured text of its type. A type without a text adds none.</summary>
    /// <param name="value">A name, or for <see cref="SystemMessageType.Get"/> the list of prizes.</param>
    /// <param name="isChest">For what was bought: a chest, not a pack.</param>
    public static void RecordWCSystemMessage(SystemMessageType type, string value = "", string second = "", bool isChest = false)
    {
        if (GamePara.SYSTEM_CLIENT_DATA?.GetValueOrDefault((int)type) is not { } template) return;
        value = type switch
        {
            SystemMessageType.Battle or SystemMessageType.FriendBattle or SystemMessageType.UnionBattle => Colored(PersonColor, value),
            SystemMessageType.Buy => Colored(isChest ? ChestColor : PackColor, $"{value}x{second}"),
            _ => value,
        };
        SYSTEM_MESSAGE.Add(template.GetVal("display_text", "").QelFormat(value, second));
        haveNoSeeSystemMessage = true;
        WorldChatPanel.current?.ShowSystemMessage();
    }

    /// <summary>The colour of an item's name, for paper.</summary>
    public static Color GetToolIdColor(int toolId) => Color.Parse(GetPrizeColor(new(toolId, 1)));

    public static Color GetQualityColor(int quality) => Color.Parse(QualityColor(quality));

    static string QualityColor(int quality) => qualityColors.ElementAtOrDefault(quality) ?? DarkText;

    static string GetPrizeColor(Prize prize) => Prize.GetTypeById(prize.itemId) switch
    {
        PrizeType.skill or PrizeType.plugin => QualityColor(GamePara.GetToolQuality(prize.itemId)),
        var type => prizeColors.GetValueOrDefault(type, DarkText),
    };

    static string Colored(string color, string text) => $"<color=#{color}>{text}</color>";
}
