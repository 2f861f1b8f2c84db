namespace Keepfall.Engine;

/// <summary>Asks the player whether he wants to see a web page to which a joined server sends him.</summary>
static class PageOffer
{
    /// <summary>In characters. The player has to see all of it.</summary>
    const int LongestAddress = 400;

    /// <summary>After so many in a row the game refuses by itself. Otherwise each press could bring up the next question.</summary>
    const int MostRefusals = 2;

    static int refusals;

    static PageOffer() => World.OnReset(static () => refusals = 0);

    public static void Make(Uri page, Action<Uri> open)
    {
        // Without a name in front of the host, and in letters that can't look like others.
        var plain = new UriBuilder(page) { Host = page.IdnHost, UserName = "", Password = "" }.Uri;
        if (!PlayerPress.Use($"{plain} isn't offered") || refusals == MostRefusals) return;
        if (plain.AbsoluteUri.Length > LongestAddress)
        {
            Log.Warning($"The address of a page at {plain.Host} is too long to be shown");
            return;
        }
        var origin = Web.IsAllowed(plain) ? "" : "它不属于这个服务器。";
        var last = refusals == MostRefusals - 1 ? "\n如果再次取消，在重新启动游戏之前不会再问。" : "";
        Question.Ask($"要在浏览器中打开这个网页吗？{origin}{last}\n{plain.AbsoluteUri}", "打开", "取消", agrees =>
        {
            refusals = agrees ? 0 : refusals + 1;
            if (agrees) open(plain);
        });
    }
}
