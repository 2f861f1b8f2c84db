/*
 * Starts a castle challenge fight and checks what its monsters and barriers do to the castle's
 * parts and roads. Begin must come first, as it makes the fight and plays until it has started;
 * Build then sets parts straight into the left castle.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Content.Tests;

/// <summary>Monsters that only the castle challenge sends, in a fight from that mode's setup record.</summary>
public sealed class CastleChallengeTests : FightTest
{
    const string King = "YP_CastleCore_Enemy_19";

    [Fact]
    public void The_slime_king_burns_and_freezes_several_parts_at_once_and_they_thaw_without_him()
    {
        Begin();
        NFHarmableUnit[] parts = [Build(7007, column: 1), Build(7010, column: 4), Build(7107, column: 7)];
        var king = NFServantManager.current!.GetUnit2(King, pos: new Vector3(14, -4, 0))!;
        king.Init(GamePara.nfservant[King]);
        king.MyStart(Left.clientId, NFUnit.GetID(), Fight.teamR, null, CreateUnitParam.Create(1, 1, -1, 1, ""));

        // Both conditions must hold for all three parts at the same moment, so freezing them one
        // after another isn't enough.
        PlayUntil(() => parts.All(static part => part.PauseRoutine && part.hp < part.maxHp), 30);
        // With the king gone nothing renews the frost, so the parts must run again within six
        // seconds.
        king.MyDestroy(NFDestroyEvent.Create(NFTag.Create(""), king.GetInfo(), king.GetInfo()));
        PlayUntil(() => parts.All(static part => !part.PauseRoutine), 6);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The flags follow the order of the RoadType values: a generator in row 6 blocks only the
    /// second road, one in row 8 the second and third.
    /// </summary>
    [Theory]
    [InlineData(2, true, false, false)]
    [InlineData(6, false, true, false)]
    [InlineData(8, false, true, true)]
    public void A_barrier_blocks_the_roads_beside_its_generator(int row, params bool[] blocked)
    {
        Begin();
        var roads = Fight.Object.GetOrAdd<CastleCoreController>();
        for (var y = 0; y < row + 2; y++) Build(7000, column: 5, y);
        Build(7109, column: 5, row);
        // The barrier is a unit of its own that joins the left team some time after its generator
        // is built.
        PlayUntil(() => Left.team!.servants.Any(static unit => unit.templateId == "YP_07110"), 20);
        Play(.5);
        // A road counts as blocked when exactly one left unit is found on it between -30 and 30.
        Assert.Equal(blocked,
            Enum.GetValues<CastleCoreController.RoadType>().Select(road => roads.SearchRangeUnitAtRoad(-30, 30, road, TeamType.Left).Count == 1));
        Assert.Empty(Errors);
    }

    void Begin()
    {
        // The level is found by the king's name in its configuration, so its id may change.
        var level = GamePara.castlecore_conf.Values.First(static row => row.GetVal("levelconfig", "")!.Contains(King));
        LoadingConfig.CastleCoreFight(level.GetVal("id", 0), cards: [7000, 7007, 7010, 7109], selfCastleLevel: 1, skillItemDataStr: "");
        Assert.Contains(King, Player.fightData!.units);
        PlayUntil(() => NFFight.current is { isStarted: true }, 30);
    }

    static NFHarmableUnit Build(int part, int column, int row = 0) =>
        LeftCastle.CreateUnit(column, row, NFCastleItemConfig.GetConfig(part)!, NFMap.current!.GetStageID(), skinId: 0, hasTemp: true)!;
}
