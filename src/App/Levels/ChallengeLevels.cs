/*
 * Takes its ids straight from the keys of smallChallengeConfig and starts a ChallengeTrial, which
 * gets nothing of the player.
 */
using Keepfall.Game;

namespace Keepfall.Levels;

/// <summary>The training levels of the hero challenge.</summary>
sealed class ChallengeLevels : LevelKind
{
    public override string Name => "challenge";

    public override IEnumerable<int> Ids => GamePara.smallChallengeConfig.Keys;

    public override LevelTrial Start(int id, int seed, LevelPlayer player) => new ChallengeTrial(id, seed);
}
