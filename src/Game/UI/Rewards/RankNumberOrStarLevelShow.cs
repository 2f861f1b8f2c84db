namespace Keepfall.Game;

/// <summary>At the top rank, prestige is shown as stars.</summary>
// PENDING(ranking): the view that shows either.
public static class RankNumberOrStarLevelShow
{
    /// <summary>The prestige at which the top rank begins.</summary>
    public static int ShowStarNumber => GamePara.duanweiunlock.Keys.Max();

    public static int OneStarNeedRankNumber =>
        GamePara.pipeiduanweiguize.GetValueOrDefault(GamePara.GetDuanWeiConfig(ShowStarNumber).GetVal("id", 0)).GetVal("getscoremax", 30);
}
