namespace Keepfall.Game;

/// <summary>Tips and backgrounds for screens on which the player waits.</summary>
public static partial class GamePara
{
    /// <summary>The tip that was shown last.</summary>
    public static int lastIndex;

    /// <summary>A random tip, never the same twice in a row.</summary>
    public static string MatchTips()
    {
        if (gameConfig.GetVal<string>("matchtips") is not { Length: > 0 } text) return "";
        var tips = text.Split('|');
        var index = Rng.Range(0, tips.Length);
        if (index == lastIndex) index = index > 0 ? index - 1 : Math.Min(1, tips.Length - 1);
        return tips[lastIndex = index];
    }

    /// <summary>A tip on how to play, one for each of a player's first wins; null after the last.</summary>
    public static string? FirstTip(int wins) =>
        gameConfig.GetVal("firsttips", "")!.Split('|', StringSplitOptions.RemoveEmptyEntries).ElementAtOrDefault(wins);

    /// <summary>The backgrounds of the loading screen; only the first until the parameters are there.</summary>
    public static List<int> GetLoadingBGList()
    {
        if (gameConfig is null) return [0];
        if (LoadingBG.Count == 0) LoadingBG = [.. new Parameter(gameConfig, "loadingBgGroup").Numbers<int>(',')];
        return LoadingBG;
    }
}
