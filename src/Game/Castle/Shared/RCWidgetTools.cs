namespace Keepfall.Game;

/// <summary>The client's side of the shared castles.</summary>
public static class RCWidgetTools
{
    static string USE_CASTLE_STR = "";

    /// <summary>The layout text that waits for the editor, once; otherwise empty.</summary>
    public static string GetUseCastleStr() => Interlocked.Exchange(ref USE_CASTLE_STR, "");
}
