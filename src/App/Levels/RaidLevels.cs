using Keepfall.Game;

namespace Keepfall.Levels;

/// <summary>The raid's beasts, each against a player of the grade at which the raid opens.</summary>
sealed class RaidLevels : LevelKind
{
    const int Grade = 8;

    /// <summary>Health that such a player should remove.</summary>
    const float Goal = 20000;

    public override string Name => "raid";

    public override IEnumerable<int> Ids =>
        GamePara.doubleCooperationPVEBossConfHts.Values.Where(static row => row.GetVal("level", 0) == 1).Select(static row => row.GetVal("id", 0));

    public override LevelTrial Start(int id, int seed, LevelPlayer player) =>
        new RaidTrial(LevelPlan.HeroFor(new NewPveData { level = Grade }, player), id, Goal, seed);
}
