/*
 * Plays the boss gate from start to report, and then again from recorded packets as a second
 * player would see it. StartRaid sets up the fight and Beast is the boss now standing, if there is
 * one. Connect builds the links to scripted servers and has to come before StartRaid where a test
 * wants to catch the final report. The totals checked at the end live in static fields of the
 * gate's control and in the fight itself.
 */
using System.Collections;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.Game.Tests;

namespace Keepfall.Fights.Tests;

/// <summary>The boss gate, from the raid's setup record to its report.</summary>
public sealed class BossRaidTests : RaidTest
{
    /// <summary>
    /// The first text under the countdown that starts with B, or null while no countdown or no such
    /// text is there.
    /// </summary>
    static string? Countdown =>
        World.Find<BossCountDownUI>()?.Object.FindAllBelow<Text>().Select(static label => label.Text).FirstOrDefault(text => text.StartsWith('B'));

    [Fact]
    public void Each_fallen_boss_is_followed_by_a_stronger_one_and_the_raid_reports_the_score()
    {
        object?[]? report = null;
        // Keeps the arguments of the closing call for the checks below and answers it with a
        // success pair; all other calls get null.
        Connect().Answer = (call, arguments) =>
        {
            if (call == "BossFightEnd") report = arguments;
            return call == "BossFightEnd" ? (0, null) : null;
        };
        StartRaid(bossId: 2);
        Assert.True(GameWidget.instance!.bossBoxBg.Active);

        PlayUntil(() => Countdown == "Boss生成中");
        PlayUntil(() => Beast is not null, 5.2);
        Play(.1);
        var first = Beast!;
        Assert.Equal(9000, first.maxHp);
        Left.Attack(Left.attackInfo!, first.heart!.Position.XY());
        PlayUntil(() => first.hp < first.maxHp);
        // Time for the rest of the attack to land, since the damage read next must be final.
        Play(2);
        var shot = first.maxHp - first.hp;
        // Whose line was down may make the same boss again when it is back.
        var gate = World.FindAll<NFRangeItem>().Single(static item => item.templateId == "Range_00048");
        // With the count back at 0 the gate is ready to make its boss again. The one that stands
        // must stay the only one of its kind and keep its wounds.
        gate.SetP("当前次数", 0);
        gate.NoticeToTreeEvent("CreateBoss", first.templateId);
        Play(.2);
        Assert.Equal((first, first.maxHp - shot), (Fight.teamR.servants.OfType<NFServant>().Single(unit => unit.templateId == first.templateId), first.hp));
        // Nobody's shot: it counts for the raid but for no player, and only as far as the boss had health.
        first.Harm(NFHarmEvent.Create(1, 1, null, 1_000_000, first, first));

        PlayUntil(() => Countdown == "Boss升级中");
        PlayUntil(() => Beast is not null, 5.2);
        Play(.1);
        Assert.Equal(15000, Beast!.maxHp);
        // The second boss hits harder as well, which shows only in the rate of an arrow it has
        // fired.
        PlayUntil(() => Fight.teamR.arrows.Count > 0, 20);
        Assert.Equal(1.25f, Fight.teamR.arrows.First!.Value.GetAttackRate(), .001f);

        Fight.MyStop(new() { [NFFight.RoomIdKey] = Fight.roomId });
        var ended = false;
        Fight.OnFightEnd += _ => ended = true;
        PlayUntil(() => ended, 600);
        // The raid's score is 9000, the first boss's whole health, not the million dealt to it.
        // The rows per player hold only what Left shot himself, and 0 for the partner.
        Assert.Equal(new object[] { 2, 1, 9000f, 1 }, new[] { report![0], report[1], report[2], report[4] });
        var scores = ((IList)report[3]!).Cast<Hashtable>().Select(static row => (row.GetVal("userid", 0), row.GetVal("score", 0f)));
        Assert.Equal([(Duelist.LeftUserId, shot), (Partner, 0)], scores);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Both_players_see_the_same_score_though_the_line_was_late()
    {
        const byte Harm = 3, Last = 17;
        StartRaid(bossId: 2);
        // From here the first run's packets are kept, so the second run can be fed with them.
        var recording = NFFightSync.current!.fightSave = new();
        PlayUntil(() => Beast is not null, 20);
        Play(.1);
        Beast!.Harm(NFHarmEvent.Create(1, 1, null, 300, Left, Beast));
        Play(.2);
        var health = Beast.hp;
        NFFightSync.current.fightSave = null;

        StartRaid(bossId: 2);
        // The second run watches as the other player and learns of the hits from the packets
        // alone.
        Fight.clientId = 1;
        // Key 10 holds the kind of event. The hits are set aside so that they can be delivered at
        // a chosen moment, and more than once.
        var hits = recording.saveDatas.Where(static packet => packet[(byte)10] is Harm).ToList();
        foreach (var packet in recording.saveDatas.Except(hits))
        {
            NFFightSync.current.ReciveEvent(packet);
            // Together with the beast, as after a lost connection.
            if (Beast is not null) NFFightSync.current.ReciveEvent(hits);
        }
        Play(.2);
        Assert.Equal((health, 9000 - health), (Beast!.hp, NFActionMount_00048Control.readHPHarm));

        // The damage, when the hero fell, and what the beast has lost there. 16 stands for the event, 18 for its sender.
        object[] results = [700f, 12f, 900f];
        // The closing event replaces the totals counted so far and doesn't add to them: the
        // beast's loss becomes 900 exactly.
        NFFightSync.current.ReciveEvent(new Hashtable { [(byte)10] = Last, [NFFightSync.K_Data] = results, [(byte)16] = 99_999_999, [(byte)18] = (byte)0 });
        Assert.Equal((700f, 12f), (NFActionMount_00048Control.roleHarmDic[Duelist.LeftUserId], Fight.userIDToDeathTimeDic[Duelist.LeftUserId]));
        Assert.Equal(900, NFActionMount_00048Control.readHPHarm);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_raid_without_a_known_boss_stays_empty()
    {
        StartRaid(bossId: 2, data => ((Hashtable)data.baseData!["dcpve"]!)["bossid"] = 999);
        // Twice the time within which the other raid has its boss, so an empty field isn't just a
        // late one.
        Play(40);
        Assert.Empty(Fight.teamR.servants.Concat(Fight.teamM.servants));
        Assert.Empty(Errors);
    }

    static ScriptedServer Connect()
    {
        var home = new SceneObject("hub");
        // The links are made before the raid starts and must outlive the change of scene.
        home.SurviveScenes();
        var server = home.Add<ScriptedServer>();
        var hub = home.Add<VServer>();
        hub.manager = home.Add<QelNetManager>();
        hub.manager.client = server;
        hub.manager.proto = home.Add<VNETProtocol>();
        var fightLink = new SceneObject("fight", home);
        hub.fightServer = fightLink.Add<QelNetManager>();
        // The fight has a link and a scripted server of its own; only the main one is returned,
        // since that is where the report arrives.
        hub.fightServer.client = fightLink.Add<ScriptedServer>();
        hub.fightServer.proto = hub.manager.proto;
        hub.mainServer = home.Add<MainServer>();
        home.Add<ZServer>();
        // The new components get a few frames to start before they connect, and the connections
        // get some more before a test relies on them.
        Play(.1);
        hub.manager.Connect2("server", 1, -1);
        hub.fightServer.Connect2("fight", 1, -1);
        Play(.2);
        return server;
    }
}
