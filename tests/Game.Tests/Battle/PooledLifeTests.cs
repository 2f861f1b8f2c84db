/*
 * Checks that a unit object can be stopped and started again without anything from its earlier
 * life acting on the new one. Reuse does this in one go, with no step in between, which leaves
 * leftovers no time to finish by themselves. The tests then let time pass and look for traces:
 * routines and waits, queued packets and events, and pending destructions. Conditions named Probe
 * hold while their word is in the shared set Probe.True, so a test steers transitions by adding or
 * clearing words.
 */
using System.Collections;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game.Tests;

/// <summary>Nothing that was begun in one life of a unit reaches into its next, however soon that begins.</summary>
public class PooledLifeTests : BattleTest
{
    void Reuse(NFUnit unit, int id)
    {
        unit.MyStop();
        Start(unit, id, []);
    }

    [Fact]
    public void Routines_waits_subscriptions_and_references_end_with_the_life()
    {
        List<string> heard = [];
        // Taken before the reuse, because afterwards Unit.Life is a different object.
        var life = Unit.Life;
        var held = Unit.Hold();
        Unit.StartQelTask(Repeat("own routine"));
        life.Run(Fight, Repeat("routine on the fight"));
        life.RunFrames(Fight, Repeat("frame routine"));
        life.After(Fight, .1f, () => heard.Add("wait"));
        life.OnEnd(() => heard.Add("undone"));
        Assert.Same(Unit, held.Value);

        Reuse(Unit, 5);
        World.RunFor(1, .04);
        // The end action ran once, and the full second that followed brought nothing from the
        // routines or from the wait of 0.1 s.
        Assert.Equal(["undone"], heard);
        Assert.Equal((null, false, true), (held.Value, life.Alive, Unit.Life.Alive));
        // A life that is over refuses new routines and returns null.
        Assert.Null(life.Run(Fight, Repeat("too late")));

        IEnumerator Repeat(string name)
        {
            while (true)
            {
                yield return null;
                heard.Add(name);
            }
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_ties_two_lives_is_undone_once_by_the_first_that_ends(bool ownFirst)
    {
        var other = NewUnit<NFUnit>(1, []);
        var undone = 0;
        Unit.Life.OnEitherEnd(other.Life, () => undone++);
        (ownFirst ? Unit : other).MyStop();
        Assert.Equal(1, undone);
        (ownFirst ? other : Unit).MyStop();
        Assert.Equal(1, undone);
    }

    [Fact]
    public void The_packet_of_a_stopped_tree_does_not_reach_the_next_user_of_its_nodes()
    {
        var info = Define("""
            1 Stay
            2 SyncProbe needSync=true power=power
            = power NFCL_CustomFloat val=3
            ? go Probe
            -1>2 go
            -1>1
            """);
        // Sends the first tree to the syncing node; clearing the word later leads the second tree
        // to node 1 instead.
        Probe.True.Add("go");
        var first = Build(info);
        first.SetP("power", 99f);
        first.MyStart();
        Step();
        first.MyStop();

        Probe.True.Clear();
        var second = Build(info, NewUnit<NFUnit>(1, []));
        second.MyStart();
        // Five steps give a late packet time to arrive. It would show as 99 in place of the second
        // tree's own 3.
        World.RunFor(.2, .04);
        Assert.Equal((1, 3), (second.currentAction!.id, second.GetP<float>("power")));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_condition_that_would_throw_does_not_hold_up_a_destruction()
    {
        // The condition expects a unit but is given a number, and it is tested when node 1
        // completes, which the destruction brings about.
        Run("""
            1 Stay
            ? broken NFCD_HasTag targetUnit=n targetTag=x
            = n NFCL_CustomInt
            -1>1
            1>-2 <Complete>&broken
            """);
        Unit.MyDestroy(null);
        Assert.False(Unit.Active);
    }

    [Fact]
    public void A_waiting_destruction_does_not_kill_the_next_life()
    {
        Fight.clientId = 1;
        Run("1 Stay\n-1>1");
        var end = NFDestroyEvent.OfItself(Unit)!;
        // The event now names a run of the tree that is five ahead of the present one, so the
        // destruction has to wait.
        end.treeRunCounts[0] += 5;
        Unit.MyDestroy(end);
        Step();
        Assert.True(Unit.Active);

        Reuse(Unit, 5);
        // 800 steps are 32 s, ample time for a waiting destruction to strike the new life.
        Step(800);
        Assert.True(Unit.Active);
    }

    [Fact]
    public void A_queued_trigger_hears_a_unit_that_was_used_again()
    {
        var attacker = NewUnit<NFUnit>(1, []);
        var tree = Build("""
            1 Stay
            2 Stay
            = who NFCL_CustomUnit
            -1>1
            1>2 <Event> NFT_OnAttack IsEventList=true listenUnitName=who
            1>-2
            """);
        tree.SetP("who", attacker.GetInfo());
        tree.MyStart();
        Step();

        Reuse(attacker, 2);
        tree.SetP("who", attacker.GetInfo());
        // Ending node 1 leads to -2, and the tree starts over at -1. Node 1 is entered afresh, and
        // its trigger now has to listen to the attacker's new record.
        tree.currentAction!.MyStop();
        Step();
        attacker.RaiseAttack(new());
        Step();
        Assert.Equal(2, tree.currentAction!.id);
    }

    [Fact]
    public void A_queued_event_waits_while_a_transition_before_its_own_passes_at_once()
    {
        Probe.True.Add("go");
        var tree = Run("""
            1 NFA_Empty
            2 Stay
            3 Stay
            ? go Probe
            -1>1
            1>2 !go
            1>3 <Event> NFT_OnAttack IsEventList=true
            2>-2
            3>-2
            """);
        Unit.RaiseAttack(new());
        // The first attack is used up at once by the way to node 3; the second stays queued for
        // the rest of the test.
        Unit.RaiseAttack(new());
        Step();
        Assert.Equal(3, tree.currentAction!.id);

        Probe.True.Clear();
        tree.currentAction.MyStop();
        Step();
        // On the next round 1>2 stands first and passes at once, so the queued attack must not be
        // taken, nor lost.
        Assert.Equal(2, tree.currentAction!.id);

        Probe.True.Add("go");
        tree.currentAction.MyStop();
        Step();
        // No attack was raised since, so it is the queued one that opens the way to 3.
        Assert.Equal(3, tree.currentAction!.id);
    }

    [Fact]
    public void A_hold_that_begins_within_a_step_counts_for_the_waits_behind_it()
    {
        List<int> steps = [];
        Fight.StartQelTask(Hold());
        Unit.StartQelTask(Notes(steps, QelWaitTime.Wait(.39f)));
        Step(20);
        // 0.39 s alone takes 10 steps. The hold lasts 0.11 s, or 3 steps, which makes 13. Its
        // routine runs on the fight and was started first, so the step in which it begins is
        // already lost to the unit's wait.
        Assert.Equal([13], steps);

        IEnumerator Hold()
        {
            yield return QelWaitTime.Wait(.19f);
            Unit.AddPConver(STOPLOGIC, true);
            yield return QelWaitTime.Wait(.11f);
            Unit.RemovePConver(STOPLOGIC, true);
        }
    }
}
