namespace Keepfall.Game;

/// <summary>Converts prestige to stars, which replace the points at the top rank.</summary>
public static class RankNumberOrStarLevelShow
{
    /// <summary>The prestige from which stars are shown.</summary>
    public static int ShowStarNumber => GamePara.duanweiunlock.Keys.Max();

    /// <summary>Prestige for each star.</summary>
    public static int OneStarNeedRankNumber =>
        GamePara.pipeiduanweiguize.GetValueOrDefault(GamePara.GetDuanWeiConfig(ShowStarNumber).GetVal("id", 0)).GetVal("getscoremax", 30);

    /// <summary>The points, or the stars in their place.</summary>
    public static string Text(int points) =>
        points < ShowStarNumber ? points.ToString() : $"★x{StarsOf(points)}";

    public static int StarsOf(int points) => (int)Math.Ceiling((double)(points - ShowStarNumber) / OneStarNeedRankNumber);
}
