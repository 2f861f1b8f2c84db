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
        var level = GamePara.castlecore_conf.Values.First(static row => row.GetVal("levelconfig", "")!.Contains(King));
        LoadingConfig.CastleCoreFight(level.GetVal("id", 0), cards: [7007, 7010], selfCastleLevel: 1, skillItemDataStr: "");
        Assert.Contains(King, Player.fightData!.units);
        PlayUntil(() => NFFight.current is { isStarted: true }, 30);
        NFHarmableUnit[] parts = [Build(7007, column: 1), Build(7010, column: 4), Build(7107, column: 7)];
        var king = NFServantManager.current!.GetUnit2(King, pos: new Vector3(14, -4, 0))!;
        king.Init(GamePara.nfservant[King]);
        king.MyStart(Left.clientId, NFUnit.GetID(), Fight.teamR, null, CreateUnitParam.Create(1, 1, -1, 1, ""));

        PlayUntil(() => parts.All(static part => part.PauseRoutine && part.hp < part.maxHp), 30);
        king.MyDestroy(NFDestroyEvent.Create(NFTag.Create(""), king.GetInfo(), king.GetInfo()));
        PlayUntil(() => parts.All(static part => !part.PauseRoutine), 6);
        Assert.Empty(Errors);
    }

    static NFHarmableUnit Build(int part, int column) =>
        LeftCastle.CreateUnit(column, 0, NFCastleItemConfig.GetConfig(part)!, NFMap.current!.GetStageID(), skinId: 0, hasTemp: true)!;
}
