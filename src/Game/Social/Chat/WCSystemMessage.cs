namespace Keepfall.Game;

/// <summary>The log of what happened to the player in this run, one line each.</summary>
public static class WCSystemMessage
{
    static WCSystemMessage() => World.OnReset(static () => SYSTEM_MESSAGE.Clear());

    public static readonly List<string> SYSTEM_MESSAGE = [];

    /// <summary>Adds a line in the words that the configuration has for its type; without any there is no line.</summary>
    public static void RecordWCSystemMessage(SystemMessageType type, string value = "")
    {
        if (GamePara.SYSTEM_CLIENT_DATA?.GetValueOrDefault((int)type) is { } template) SYSTEM_MESSAGE.Add(template.GetVal("display_text", "").QelFormat(value));
    }
}
