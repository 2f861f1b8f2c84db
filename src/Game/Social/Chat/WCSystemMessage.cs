namespace Keepfall.Game;

/// <summary>The log of what happened to the player in this run, one line each.</summary>
[Placeholder("chat")]
public static class WCSystemMessage
{
    public static readonly List<string> SYSTEM_MESSAGE = [];

    /// <summary>Lists what the player got.</summary>
    public static void RecordGetAwardSystemMessage(List<Prize> prizes)
    {
        var got = string.Join(',', prizes.Where(static prize => prize.count > 0).Select(SetSystemPrize));
        if (got.Length > 0) RecordWCSystemMessage(SystemMessageType.Get, got);
    }

    /// <summary>A prize in the colour of its quality.</summary>
    public static string SetSystemPrize(Prize prize)
    {
        var color = GamePara.GetToolNameColorByQuality(GamePara.GetToolQuality(prize.itemId), "");
        return $"<color=#{color.ToHexString()}>{prize.Name}</color>x{prize.count}";
    }

    /// <summary>Adds a line with the configured text of its type. A type without a text adds none.</summary>
    public static void RecordWCSystemMessage(SystemMessageType type, string value = "", string second = "")
    {
        if (GamePara.SYSTEM_CLIENT_DATA?.GetValueOrDefault((int)type) is { } template)
            SYSTEM_MESSAGE.Add(template.GetVal("display_text", "").QelFormat(value, second));
    }
}
