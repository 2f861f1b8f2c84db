namespace Keepfall.Game;

/// <summary>Gives the studio's counters prestige just below and within the stars.</summary>
public sealed class NameSamples : Component
{
    protected override void OnStart()
    {
        OwnTables.Load();
        var points = RankNumberOrStarLevelShow.ShowStarNumber - 1;
        foreach (var rank in Object.FindAllBelow<RankNumberOrStarLevelShow>())
        {
            rank.Load(points);
            points += 1 + RankNumberOrStarLevelShow.OneStarNeedRankNumber * 2;
        }
    }
}
