namespace Keepfall.Game;

public sealed partial class ZUITool
{
    /// <summary>Opens a web page outside the game.</summary>
    public static void OpenURL(string address) => App.OpenPage(address);
}
