namespace Keepfall.Game;

/// <summary>Opens the game's community group in the chat app. The settings name the group.</summary>
public static class SDKTool
{
    public static void AddQQGroup() => Share(Settings.Text("community_key"));

    public static void Share(string key)
    {
        var page = Uri.EscapeDataString($"https://{Settings.Text("community_host")}/cgi-bin/qm/qr?from=app&p=android&k=");
        HostApp.Current.OpenLink($"mqqopensdkapi://bizAgent/qm/qr?url={page}{key}");
    }
}
