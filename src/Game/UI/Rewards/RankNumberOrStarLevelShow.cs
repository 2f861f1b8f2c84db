namespace Keepfall.Game;

/// <summary>Converts prestige to stars, which replace the points at the top rank.</summary>
// PENDING(ranking): the view that shows either.
public static class RankNumberOrStarLevelShow
{
    /// <summary>The prestige from which stars are shown.</summary>
    public static int ShowStarNumber => GamePara.duanweiunlock.Keys.Max();

    /// <summary>Prestige for each star.</summary>
    public static int OneStarNeedRankNumber =>
        GamePara.pipeiduanweiguize.GetValueOrDefault(GamePara.GetDuanWeiConfig(ShowStarNumber).GetVal("id", 0)).GetVal("getscoremax", 30);
}
