/*
 * Offers the rows of castlecore_conf as levels and passes the player's effort, lead and extra part
 * to a CastleTrial, without building a hero through LevelPlan.
 */
using Keepfall.Game;

namespace Keepfall.Levels;

/// <summary>The castle challenge.</summary>
sealed class CastleLevels : LevelKind
{
    const int Unfinished = 4;

    public override string Name => "castle";

    /// <summary>
    /// A row without a type counts as 0 and stays in.
    /// </summary>
    public override IEnumerable<int> Ids =>
        GamePara.castlecore_conf.Values.Where(static row => row.GetVal("type", 0) != Unfinished).Select(static row => row.GetVal("id", 0));

    public override LevelTrial Start(int id, int seed, LevelPlayer player) => new CastleTrial(id, seed, player.Effort, player.Ahead, player.Part);
}
