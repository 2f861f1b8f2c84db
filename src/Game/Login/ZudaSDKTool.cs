namespace Keepfall.Game;

/// <summary>The channel through which this edition of the game is published.</summary>
public static class ZudaSDKTool
{
    public static string GetProjectId() => " ";

    public static string GetChannelName() => "";
}
