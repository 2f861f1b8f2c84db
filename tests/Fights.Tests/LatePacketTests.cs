/*
 * Records the packets that the right hero's cards send in one fight, then feeds them to a fresh
 * fight late, doubled or out of order and compares the outcome. Record returns the packets and the
 * health that Left lost; Begin makes the same setup for recording and replay. The replays group
 * packets by the time they were sent, let the clock run to that time and hand each batch to
 * ReciveEvent.
 */
using System.Collections;
using Keepfall.Game;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Fights.Tests;

/// <summary>The right hero belongs to the other client. His cards are recorded there and then played here, over a connection that was lost.</summary>
public sealed class LatePacketTests : FightTest
{
    /// <summary>Cards whose trees and units send many packets.</summary>
    static readonly int[] cards = [30111, 80002, 30053, 10190, 10011, 32040, 33001];

    const int Bun = 30281;

    /// <summary>From here on, this client decides for all units while it hears nothing.</summary>
    const float FirstCast = 11;

    /// <summary>
    /// With the seven cards a recording casts at 11, 14, 17 and so on up to 29, and ends at 44: 11
    /// + 7 * 3 + 12.
    /// </summary>
    const float BetweenCasts = 3, Rest = 12, Silence = 12, Health = 100_000;

    [Fact]
    public void Cards_do_the_same_when_their_packets_come_late_and_twice()
    {
        var (packets, lost) = Record(null, cards);
        foreach (var cut in (float[])[11.5f, 16.5f, 26.5f])
        {
            Begin();
            List<(byte, int)> made = [];
            Fight.OnCreateUnit += record => made.Add((record.clientId, record.id));
            // Packets sent after the cut are held back until the silence is over. With the cut at
            // 11.5, one sent at 11 comes at 11, one sent at 12 comes at 23.5, and one sent at 30
            // is on time.
            foreach (var batch in packets.GroupBy(packet => NFFightSync.TimeOf(packet) is var sent && sent > cut ? MathF.Max(sent, cut + Silence) : sent))
            {
                Play(Math.Max(0, batch.Key - QelFixedUpdateManager.time));
                // The batch is handed over twice in one call, as when a client sends again what it
                // believes lost.
                NFFightSync.current!.ReciveEvent(batch.Concat(batch).ToList());
            }
            Play(3);
            // A repeated packet must not create its unit again, so no pair of client and id may
            // occur twice.
            Assert.Distinct(made);
            // A beam may end a hit earlier or later.
            Assert.Equal(lost, Health - Left.hp, tolerance: .03f * lost);
            Assert.Empty(Errors);
        }
    }

    [Fact]
    public void A_bun_falls_where_its_owner_saw_the_hero()
    {
        List<float> landings = [];
        var (packets, _) = Record(() => NoteLandings(landings), Bun);
        Begin();
        // Needed again because Begin has made a new fight. The same list then holds the recorded
        // landing first and the replayed one second.
        NoteLandings(landings);
        // Two units to the left of where the owner saw him, so a bun aimed at the local hero would
        // miss the recorded place clearly.
        Left.trans!.SetPosition(Left.Transform.Position.X - 2, Left.Transform.Position.Y);
        foreach (var batch in packets.GroupBy(NFFightSync.TimeOf))
        {
            Play(Math.Max(0, batch.Key - QelFixedUpdateManager.time));
            NFFightSync.current!.ReciveEvent(batch.ToList());
        }
        PlayUntil(() => landings.Count == 2);
        Assert.Equal(landings[0], landings[1], .01f);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_health_report_holds_though_the_hits_in_it_come_later()
    {
        var (packets, lost) = Record(null, cards);
        Begin();
        Player.isWatch = true;
        var reports = packets.ToLookup(static packet => HealthReport.Read(packet[NFFightSync.K_Data]) is not null);
        // All health reports come first, ahead of the hits that they already include. If a later
        // hit were subtracted again, Left would end below Health - lost.
        NFFightSync.current!.ReciveEvent(reports[true].ToList());
        foreach (var batch in reports[false].GroupBy(NFFightSync.TimeOf))
        {
            Play(Math.Max(0, batch.Key - QelFixedUpdateManager.time));
            NFFightSync.current.ReciveEvent(batch.ToList());
        }
        Assert.Equal(Health - lost, Left.hp);
    }

    [Fact]
    public void After_his_clients_last_event_nothing_moves_a_hero()
    {
        const byte Motion = 2, Last = 17;
        Begin();
        var told = Right.Transform.Position.AddX(-1);
        var place = new Hashtable { [NFTransform.K_PosX] = told.X, [NFTransform.K_PosY] = told.Y };
        NFFightSync.current!.ReciveEvent(new List<Hashtable> { Event(Motion, 1, place), Event(Last, 2) });
        // Lifted by 3 after the last event. He has to be back at exactly the told place, without
        // drifting or falling on his own.
        Right.PlaceAt(told.AddY(3));
        Play(.2);
        Assert.Equal(told, Right.Transform.Position);

        static Hashtable Event(byte type, int number, object? data = null) => new()
        {
            [(byte)1] = Right.id, [(byte)3] = Right.clientId, [(byte)10] = type, [NFFightSync.K_Data] = data, [(byte)16] = 100_000_000 + number,
            [(byte)18] = Right.clientId,
        };
    }

    static void NoteLandings(List<float> landings) => Fight.OnCreateUnit += record =>
    {
        // The landing place is where the bun is when it is destroyed, not where it was created.
        if (record.templateId == "YP_30281") record.unit!.OnMyDestroy += _ => landings.Add(record.unit.Transform.Position.X);
    };

    static (List<Hashtable> Packets, float Lost) Record(Action? begun, params int[] cards)
    {
        Begin();
        begun?.Invoke();
        Play(FirstCast - QelFixedUpdateManager.time);
        // From here new units take the other client's id and numbering, so that the replay can
        // treat the packets as coming from there. Done before recording begins.
        Fight.clientId = 1;
        NFUnit.InitID(1);
        var recording = NFFightSync.current!.fightSave = new();
        foreach (var card in cards)
        {
            Right.Attack(Left.heart!.Position.XY(), Right.GetSkillInfo(card, 0)!);
            Play(BetweenCasts);
        }
        // Lets the last card's units finish, since their packets and the harm they do belong to
        // the recording.
        Play(Rest);
        NFFightSync.current.fightSave = null;
        return ([.. recording.saveDatas], Health - Left.hp);
    }

    /// <summary>Neither hero attacks by himself.</summary>
    static void Begin()
    {
        var setup = Duelist.Setup(new(), new(), GamePara.FIGHT_TYPE_Test);
        setup.npcIds = [];
        HeadlessFight.Start(setup);
        foreach (var role in Fight.allRoles)
        {
            role.AddPConver(CANTATTACK, true);
            role.SetHealth(Health);
        }
        // Loaded in the replay as well, because both fights must know the cards; the bun is added
        // though only one test uses it.
        foreach (var card in cards.Append(Bun)) Right.AddLoadSkill(card, 1, 0);
    }
}
