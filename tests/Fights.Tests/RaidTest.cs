using System.Collections;
using Keepfall.Game;
using Keepfall.Game.Tests;

namespace Keepfall.Fights.Tests;

/// <summary>Base of tests with two heroes against one of the raid's beasts. The heroes stand still.</summary>
public abstract class RaidTest : FightTest
{
    protected const int Partner = 77;

    /// <summary>Null while it is on its way.</summary>
    protected static NFHarmableUnit? Beast =>
        Fight.teamR.servants.FirstOrDefault(static unit => unit.templateId!.StartsWith("YP_Boss", StringComparison.Ordinal) && !unit.GetInfo()!.destroyed);

    /// <param name="bossId">A row of the beasts' table.</param>
    protected static void StartRaid(int bossId, Action<FightDataStruct>? afterLoading = null)
    {
        var data = Duelist.Setup(new(), new(), GamePara.FIGHT_TYPE_DoubleCooperation_PVE);
        data.baseData = new() { ["dcpve"] = new Hashtable { ["bossid"] = bossId, ["castleid"] = 1, ["castlelevel"] = 1 } };
        data.Add(new() { id = Partner, team = FightDataStruct.UserData.LeftTeam }, data.formations[Duelist.LeftUserId].Clone(), []);
        HeadlessFight.Load(data, seed: 1);
        afterLoading?.Invoke(data);
        var earlier = NFFight.current;
        Assert.True(HeadlessFight.RunUntil(() => NFFight.current is { isStarted: true } fight && fight != earlier && GameWidget.instance is not null, 30));
        NFController.current!.canAutoAttack = false;
        // Stands in for the fight server's frames.
        FrameSync.current!.ReciveSyncFrame(new() { [FrameSync.FRAMEID] = 5 });
        Play(.5);
    }
}
