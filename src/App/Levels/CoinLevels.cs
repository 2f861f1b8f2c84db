/*
 * Makes a level of each coin difficulty, with the enum's number as its id, and lets a hero from
 * LevelPlan fight it at the recommended grade.
 */
using Keepfall.Game;

namespace Keepfall.Levels;

/// <summary>The difficulties of the coin challenge.</summary>
sealed class CoinLevels : LevelKind
{
    public override string Name => "coin";

    public override IEnumerable<int> Ids => GamePara._coinChallengeConf.Keys.Select(static difficulty => (int)difficulty).Order();

    public override LevelTrial Start(int id, int seed, LevelPlayer player)
    {
        // Reverses the cast in Ids.
        var difficulty = (CoinChallengeWidget.CoinChallengeDiffculty)id;
        var grade = GamePara.GetCoinChallengeConf(difficulty).recommendedLevel.GetStrVal(0);
        return LevelFight.Of(LevelPlan.HeroFor(new NewPveData { level = grade }, player), difficulty, seed);
    }
}
