/*
 * Starts a castle challenge level and puts parts into the left castle for the tests derived from
 * it; Begin must come before Mode or Build is used.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

/// <summary>Base of tests in a level of the castle challenge.</summary>
public abstract class CastleChallengeTest : FightTest
{
    protected static CastleCoreController Mode => CastleCoreController.Current!;

    protected void Begin(int level)
    {
        // A second Begin in one test would otherwise be satisfied by the mode of the level before.
        var previous = CastleCoreController.Current;
        LoadingConfig.CastleCoreFight(level, cards: [7007, 7010, 7013, 7109], selfCastleLevel: 1, skillItemDataStr: "");
        PlayUntil(() => CastleCoreController.Current is { BackServant: not null } mode && mode != previous, 30);
    }

    protected static NFHarmableUnit Build(int part, int column, int row = 0) =>
        LeftCastle.CreateUnit(column, row, NFCastleItemConfig.GetConfig(part)!, NFMap.current!.GetStageID(), skinId: 0, hasTemp: true)!;
}
