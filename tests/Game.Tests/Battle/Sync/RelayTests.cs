/*
 * Checks how this client's fight state and the events of the other client are brought together:
 * hits, health reports, deaths, node starts and the end of the fight. The constructor spawns one
 * unit for each side, and NFFightSync.current is the shared relay that the tests drive. A test
 * harms units locally or builds event tables with Event, HitOn and Report, hands them in as one
 * batch through Receive, and lets time run with Play before it looks at the result. Ids matter
 * throughout, because events name units by id and client, so the order of InitID, SkipIDs and
 * Spawn calls must be kept.
 */
using System.Collections;
using System.Diagnostics;

namespace Keepfall.Game.Tests;

/// <summary>This client is number 0; the tests speak for the other.</summary>
public sealed class RelayTests : CombatTest
{
    /// <summary>
    /// Event types, sent under key 10.
    /// </summary>
    const byte Action = 1, Motion = 2, Harm = 3, Destroy = 4, Health = 15, Cease = 16, Last = 17;

    readonly NFServant own, other;
    /// <summary>
    /// Each event built gets a new number, so only a table that is sent again counts as a repeat.
    /// </summary>
    int lastId = 100000000;

    public RelayTests()
    {
        NFFightSync.current!.standalone = false;
        new SceneObject("player").Add<ZUserData>();
        own = Spawn<NFServant>(TeamType.Left, x: -5);
        // The id counter is switched to client 1 after own and before other, so that other gets an
        // id from its owner's range.
        NFUnit.InitID(1);
        other = Spawn<NFServant>(TeamType.Right, x: 5, client: 1);
    }

    [Fact]
    public void The_owners_health_holds_once_it_includes_this_clients_hits()
    {
        other.Harm(NFHarmEvent.Create(1, 1, null, 30, own, other));
        Relay();
        // The report counts none of this client's hits, so its 100 does not undo the 30 taken
        // here. The next one counts the hit, and its 85 stands.
        Receive(Report(other, hp: 100, hits: 0));
        Assert.Equal(70, other.hp);
        Receive(Report(other, hp: 85, hits: 1));
        Assert.Equal(85, other.hp);

        // This client owns the unit, so a report about it from outside changes nothing.
        Receive(Report(own, hp: 1, hits: 0));
        Assert.Equal(100, own.hp);
    }

    [Fact]
    public void A_hit_that_comes_before_its_shot_counts_as_the_opponents()
    {
        // No unit 999 exists here, so the hit is put down to the opponent's role, which must
        // therefore be in the team's list.
        Fight.teamR.roles.AddLast(other);
        NFHarmEvent? applied = null;
        own.OnHPChanged2 += (_, hit, _) => applied = hit;
        Receive(Event(Harm, NFSerialized.Serialize(new NFHarmEvent { from = new() { clientId = 1, id = 999 }, target = own.GetInfo(), value = 20 })));
        Assert.Equal((80, other.GetInfo()), (own.hp, applied?.from));
    }

    [Fact]
    public void A_hit_that_both_clients_decided_during_a_silence_counts_once()
    {
        // This client was the silent one.
        other.Harm(NFHarmEvent.Create(1, 1, null, 30, own, other));
        Play(.1f);
        // After the resend, the same hit from the other client is taken for the one already
        // applied here: 100 - 30 = 70, not 40.
        NFFightSync.current!.Resend([]);
        Receive(Event(Harm, NFSerialized.Serialize(NFHarmEvent.Create(1, 1, null, 30, own, other))));
        Assert.Equal(70, other.hp);

        // The same holds the other way round. The 20 dealt here and the first hit received count
        // as one, leaving 80; the second has no partner and leaves 60.
        Play(11);
        own.Harm(NFHarmEvent.Create(1, 1, null, 20, other, own));
        Relay();
        Receive(HitOn(own));
        Assert.Equal(80, own.hp);
        Receive(HitOn(own));
        Assert.Equal(60, own.hp);
    }

    [Fact]
    public void A_unit_that_the_other_client_made_for_a_silent_one_deals_its_hits_once()
    {
        NFUnit.InitID(1);
        // The next unit spawned gets PeekID() + 1, so the hit can name the shot before it exists
        // here.
        var late = NFUnit.PeekID() + 1;
        Receive(Event(Harm, NFSerialized.Serialize(new NFHarmEvent { from = new() { id = late }, target = other.GetInfo(), value = 20 })));
        var shot = Spawn<NFServant>(TeamType.Left);
        Assert.Equal(late, shot.id);
        // The hit received first has already cost 20. The shot's first local hit is matched with
        // it although it is worth 30, so health stays 80; the second is new and leaves 50.
        foreach (var expected in (float[])[80, 50])
        {
            other.Harm(NFHarmEvent.Create(1, 1, null, 30, shot, other));
            Relay();
            Assert.Equal(expected, other.hp);
        }
    }

    [Fact]
    public void A_death_that_the_silent_owner_never_decided_is_made_up_for()
    {
        other.Harm(NFHarmEvent.Create(1, 1, null, 500, own, other));
        // This client waits for the owner's decision: the unit still stands after 9 seconds and is
        // gone by 11.
        Play(9);
        Assert.True(other.Active);
        Play(2);
        Assert.False(other.Active);
    }

    [Fact]
    public void What_ran_out_while_its_owner_was_away_ends_once_he_has_caught_up()
    {
        // While isQuickly is set the end stays queued; clearing it lets the same entry take
        // effect.
        ZUserData.instance!.isQuickly = true;
        NFFightSync.current!.AddDestorySync2(NFDestroyEvent.OfItself(own));
        Play(.2f);
        Assert.True(own.Active);
        ZUserData.instance.isQuickly = false;
        Play(.2f);
        Assert.False(own.Active);
    }

    [Fact]
    public void What_this_client_made_for_a_silent_one_it_can_also_end()
    {
        // The shield belongs to client 1 but takes its id from client 0's range, which marks it as
        // made here. It may end at once, while other has to wait for its owner.
        NFUnit.InitID(0);
        NFUnit.SkipIDs(100);
        var shield = Spawn<NFServant>(TeamType.Right, client: 1);
        foreach (var unit in (NFServant[])[shield, other]) unit.Harm(NFHarmEvent.Create(1, 1, null, 500, own, unit));
        Play(.4f);
        Assert.Equal((false, true), (shield.Active, other.Active));
    }

    [Fact]
    public void A_unit_that_dies_here_in_another_way_than_at_its_owner_is_gone_all_the_same()
    {
        ZUserData.instance!.isWatch = true;
        // Entry and exit become the nodes of a death tree, with a sync node between them. No
        // packet for that node arrives, so the death gets stuck here until the relay removes the
        // unit, between 15 and 22 seconds later.
        var death = Define("1 SyncProbe needSync=true power=1\n-1>1 <Event> NFT_OnDestroy\n1>-2");
        (death.actions[NFActionInfo.Entry].className, death.actions[NFActionInfo.Exit].className) = (nameof(NFA_DestroyEntry), nameof(NFA_DestroyExit));
        Build(death, other).MyStart();
        Receive(Event(Destroy, NFSerialized.Serialize(NFDestroyEvent.OfItself(other))));
        Play(15);
        Assert.True(other.Active);
        Play(7);
        Assert.False(other.Active);
    }

    [Fact]
    public void Before_its_end_a_unit_does_what_its_owner_had_it_do()
    {
        var tree = Build(Define("1 Stay\n2 SyncProbe needSync=true power=power\n= power NFCL_CustomFloat\n-1>1"), other);
        tree.MyStart();
        tree.ignoreDestroySyncCount = true;
        var probe = (SyncProbe)tree.actions[2];
        // The target is the unit that will be spawned next, so the node's event cannot be applied
        // yet.
        object[] target = [other.clientId, NFUnit.PeekID() + 1];
        var node = Event(Action, new Hashtable { [NFActionSync.K_BBVAL] = new object[] { 7f, target } });
        // Keys 1 and 3 name the unit, 11 the tree and 13 the node. The destroy event comes later
        // in the batch and must not overtake the node.
        Receive(
            new Hashtable(node) { [(byte)1] = other.id, [(byte)3] = other.clientId, [(byte)11] = tree.Index, [(byte)13] = probe.id },
            Event(Destroy, NFSerialized.Serialize(NFDestroyEvent.OfItself(other))));
        Play(.5f);
        Assert.Equal((true, 0), (other.Active, probe.Starts.Count));

        // The spawn supplies the missing target: the probe starts once with 7, and only then does
        // the unit end.
        Spawn<NFServant>(TeamType.Right, client: 1);
        Play(.2f);
        Assert.Equal((false, 7), (other.Active, Assert.Single(probe.Starts)));
    }

    [Fact]
    public void The_verdict_waits_for_the_hits_under_way_and_stops_new_ones()
    {
        // From here on a hit decided locally no longer counts, so other keeps 100, while one
        // received still takes own to 80. Cease alone does not end the fight; Last does.
        NFFightSync.current!.End(new() { [NFFight.RoomIdKey] = Fight.roomId, [NFFightSync.BothPresentKey] = true });
        other.Harm(NFHarmEvent.Create(1, 1, null, 30, own, other));
        Play(2);
        Receive(HitOn(own), Event(Cease));
        Play(2);
        Assert.Equal((false, 80, 100), (Fight.fightEnd, own.hp, other.hp));
        Receive(Event(Last));
        Play(.2f);
        Assert.True(Fight.fightEnd);
    }

    [Fact]
    public void Events_that_are_broken_come_twice_or_name_nobody_are_dropped()
    {
        var hit = HitOn(own);
        var stray = Event(Harm, NFSerialized.Serialize(new NFHarmEvent { target = new() { id = 999 }, value = 5 }));
        other.trans!.SetType(NFTransformType.Reciver);
        Hashtable nowhere = new(Event(Motion, new Hashtable { [NFTransform.K_PosX] = float.NaN })) { [(byte)1] = other.id, [(byte)3] = other.clientId };
        // Two hits of 20 count: the table sent twice has one number and applies once, and the last
        // hit has its own. It stands behind the broken events to show that they do not hold up the
        // rest.
        Receive(Event(Harm, "rubbish"), Event(99), Report(other, float.NaN, 0), nowhere, stray, hit, hit, "no event", HitOn(own));
        Play(1);
        Assert.Equal((60, 100, 5), (own.hp, other.hp, other.Transform.Position.X));
        Assert.Equal(4, Errors.Count);
        Errors.Clear();
    }

    [Fact]
    public void Of_two_shots_with_one_id_the_later_flies_on()
    {
        var first = Spawn<NFArrow>(TeamType.Right, client: 1);
        // Stepping the counter back by one gives the second arrow the first one's id.
        NFUnit.SkipIDs(-1);
        var second = Spawn<NFArrow>(TeamType.Right, client: 1);
        Assert.Equal((second.id, false, true), (first.id, first.Active, second.Active));
    }

    [Fact]
    public void Events_for_nobody_cost_little_and_after_a_hundred_broken_ones_the_rest_is_unread()
    {
        // The ids from 1000 up belong to no unit here, so these events find nothing to act on.
        var nobody = Enumerable.Range(0, 50_000).Select(id => new Hashtable(Event(Action)) { [(byte)1] = id + 1000, [(byte)3] = (byte)1 });
        Receive([.. nobody]);
        var began = Stopwatch.GetTimestamp();
        Play(.4f);
        Assert.InRange(Stopwatch.GetElapsedTime(began).TotalSeconds, 0, 5);

        // Of 200 unknown events 100 are noted. After that even a good hit goes unread, and health
        // stays 100.
        Receive([.. Enumerable.Range(0, 200).Select(_ => Event(99))]);
        Play(1);
        Receive(HitOn(own));
        Play(1);
        Assert.Equal((100, 100), (Errors.Count, own.hp));
        Errors.Clear();
    }

    static void Receive(params object[] batch) => NFFightSync.current!.ReciveEvent(batch);

    Hashtable HitOn(NFUnit target) => Event(Harm, NFSerialized.Serialize(NFHarmEvent.Create(1, 1, null, 20, other, target)));

    Hashtable Report(NFUnit unit, float hp, int hits) =>
        new(Event(Health, new object[] { hp, 100f, 0, hits })) { [(byte)1] = unit.id, [(byte)3] = unit.clientId };

    /// <summary>
    /// Key 10 holds the type, 14 the data, 16 the number and 18 the sending client. Events about
    /// one unit need keys 1 and 3 added.
    /// </summary>
    Hashtable Event(byte type, object? data = null) => new() { [(byte)10] = type, [(byte)14] = data, [(byte)16] = ++lastId, [(byte)18] = (byte)1 };
}
