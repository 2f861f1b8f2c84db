namespace Keepfall.Game;

/// <summary>The publisher's ids of this edition.</summary>
public static class ZudaSDKTool
{
    public static int GetChannelId() => 0;

    public static string GetProjectId() => " ";

    public static string GetChannelName() => "";
}
