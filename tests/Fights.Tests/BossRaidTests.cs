using System.Collections;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.Game.Tests;

namespace Keepfall.Fights.Tests;

/// <summary>The boss gate, from the raid's setup record to its report.</summary>
public sealed class BossRaidTests : FightTest
{
    const int Partner = 77;

    static NFHarmableUnit? Boss => Fight.teamR.servants.FirstOrDefault(static unit => unit.templateId == "YP_Boss_1" && !unit.GetInfo()!.destroyed);

    static string? Countdown =>
        World.Find<BossCountDownUI>()?.Object.FindAllBelow<Text>().Select(static label => label.Text).FirstOrDefault(text => text.StartsWith('B'));

    [Fact]
    public void Each_fallen_boss_is_followed_by_a_stronger_one_and_the_raid_reports_the_score()
    {
        object?[]? report = null;
        Connect().Answer = (call, arguments) =>
        {
            if (call == "BossFightEnd") report = arguments;
            return call == "BossFightEnd" ? (0, new Hashtable()) : null;
        };
        StartRaid(bossId: 2);
        Assert.True(GameWidget.instance!.bossBoxBg.Active);

        PlayUntil(() => Countdown == "Boss生成中");
        PlayUntil(() => Boss is not null, 3.2);
        Play(.1);
        var first = Boss!;
        Assert.Equal(40000, first.maxHp);
        PlayUntil(() => Fight.teamR.rangeitems.Any(static area => area.templateId == "Range_00049"));
        Left.Attack(Left.attackInfo!, first.heart!.Position.XY());
        PlayUntil(() => first.hp < first.maxHp);
        Play(2);
        var shot = first.maxHp - first.hp;
        // Nobody's shot: it counts for the raid but for no player, and only as far as the boss had health.
        first.Harm(NFHarmEvent.Create(1, 1, null, 1_000_000, first, first));

        PlayUntil(() => Countdown == "Boss升级中");
        PlayUntil(() => Boss is not null, 3.2);
        Play(.1);
        Assert.Equal(80000, Boss!.maxHp);
        PlayUntil(() => Fight.teamR.rangeitems.Count > 0);
        Assert.Equal(1.2f, Fight.teamR.rangeitems.First().GetAttackRate(), .001f);

        Fight.MyStop(new() { [NFFight.RoomIdKey] = Fight.roomId });
        var ended = false;
        Fight.OnFightEnd += _ => ended = true;
        PlayUntil(() => ended, 600);
        Assert.Equal(new object[] { 2, 1, 40000f, 1 }, new[] { report![0], report[1], report[2], report[4] });
        var scores = ((IList)report[3]!).Cast<Hashtable>().Select(static row => (row.GetVal("userid", 0), row.GetVal("score", 0f)));
        Assert.Equal([(Duelist.LeftUserId, shot), (Partner, 0)], scores);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_raid_without_a_known_boss_stays_empty()
    {
        StartRaid(bossId: 2, data => ((Hashtable)data.baseData!["dcpve"]!)["bossid"] = 999);
        Play(40);
        Assert.Empty(Fight.teamR.servants.Concat(Fight.teamM.servants));
        Assert.Empty(Errors);
    }

    static void StartRaid(int bossId, Action<FightDataStruct>? afterLoading = null)
    {
        var data = Duelist.Setup(new(), new(), GamePara.FIGHT_TYPE_DoubleCooperation_PVE);
        data.baseData = new() { ["dcpve"] = new Hashtable { ["bossid"] = bossId, ["castleid"] = 1, ["castlelevel"] = 1 } };
        data.Add(new() { id = Partner, team = FightDataStruct.UserData.LeftTeam }, data.formations[Duelist.LeftUserId].Clone(), []);
        HeadlessFight.Load(data, seed: 1);
        afterLoading?.Invoke(data);
        Assert.True(HeadlessFight.RunUntil(() => NFFight.current is { isStarted: true } && GameWidget.instance is not null, 30));
        NFController.current!.canAutoAttack = false;
        // Stands in for the fight server's frames.
        FrameSync.current!.ReciveSyncFrame(new() { [FrameSync.FRAMEID] = 5 });
        Play(.5);
    }

    static ScriptedServer Connect()
    {
        var home = new SceneObject("hub");
        home.SurviveScenes();
        var server = home.Add<ScriptedServer>();
        var hub = home.Add<VServer>();
        hub.manager = home.Add<QelNetManager>();
        hub.manager.client = server;
        hub.manager.proto = home.Add<VNETProtocol>();
        var fightLink = new SceneObject("fight", home);
        hub.fightServer = fightLink.Add<QelNetManager>();
        hub.fightServer.client = fightLink.Add<ScriptedServer>();
        hub.fightServer.proto = hub.manager.proto;
        hub.mainServer = home.Add<MainServer>();
        home.Add<ZServer>();
        Play(.1);
        hub.manager.Connect2("server", 1, -1);
        hub.fightServer.Connect2("fight", 1, -1);
        Play(.2);
        return server;
    }
}
