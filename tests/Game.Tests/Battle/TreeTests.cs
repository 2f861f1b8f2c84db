/*
 * Checks how a tree runs: waits, the order and rate at which ways are checked, restarts, errors,
 * reuse of parts and garbage. Each test writes its tree as text; Run builds and starts it at once,
 * while Define and Build do it in stages, and Step moves the fight on by fixed steps. A Stay node
 * rests until MyStop completes it, and Probe notes each question in Asked and says yes to the
 * names in True. The numbers of steps rest on a step of 0.04 seconds.
 */
namespace Keepfall.Game.Tests;

public class TreeTests : BattleTest
{
    [Fact]
    public void A_wait_ends_in_its_step_and_the_tree_goes_on_in_the_same_check()
    {
        var tree = Run("""
            1 NFA_WaitTime waitTime=1
            2 Stay
            -1>1
            1>2
            2>-2
            """);
        Assert.Equal(1, tree.currentAction!.id);
        // One second is 25 steps, so after 24 the wait must still hold, and the 25th must both end
        // it and reach node 2.
        Step(24);
        Assert.Equal(1, tree.currentAction!.id);
        Step();
        Assert.Equal(2, tree.currentAction!.id);
        Assert.Equal(2, tree.changeActionCount);
    }

    /// <summary>
    /// 0.5 seconds are 12.5 steps, so the 13th is the first to check again. For 0.2 seconds it is
    /// the 6th, not the 5th that plain division gives.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 6)]
    [InlineData(0.5f, 13)]
    [InlineData(1f, 25)]
    public void A_way_is_checked_again_after_its_interval(float rate, int steps)
    {
        var tree = Run($"""
            1 Stay
            2 Stay
            ? far Probe
            -1>1
            1>2 far @{rate}
            """);
        // The first check comes with the start and does not wait for an interval.
        Assert.Single(Probe.Asked);
        for (var turn = 2; turn < 5; turn++)
        {
            // The step in which it was started counts.
            Step(turn == 2 ? steps - 2 : steps - 1);
            Assert.Equal(turn - 1, Probe.Asked.Count);
            Step();
            Assert.Equal(turn, Probe.Asked.Count);
        }
        Probe.True.Add("far");
        Step(steps + 1);
        Assert.Equal(2, tree.currentAction!.id);
    }

    [Fact]
    public void The_first_open_way_counts_and_an_expression_without_interval_is_asked_only_when_its_turn_comes()
    {
        Probe.True.Add("b");
        var tree = Run("""
            1 Stay
            2 Stay
            3 Stay
            ? a Probe
            ? b Probe
            -1>1
            1>2 <Complete>&a
            1>3 <Complete>&b
            """);
        Step(10);
        Assert.Empty(Probe.Asked);
        // Completing the node asks at once, before any step: a says no, so b is asked too.
        tree.currentAction!.MyStop();
        Assert.Equal(["a", "b"], Probe.Asked);
        Step();
        Assert.Equal(3, tree.currentAction!.id);
    }

    [Fact]
    public void A_tree_begins_again_at_its_exit_unless_it_runs_once()
    {
        List<string> events = [];
        var info = Define("""
            1 Stay
            -1>1
            1>-2
            """);
        foreach (var once in (bool[])[false, true])
        {
            info.runOnce = once;
            var tree = Build(info);
            tree.OnTreeTurnEnd += _ => events.Add("turn");
            tree.OnTreeEnd += _ => events.Add("end");
            tree.MyStart();
            Step(2);
            tree.currentAction!.MyStop();
            Step();
            Assert.Equal(once ? null : 1, tree.currentAction?.id);
            // A tree that has run once has no node left, but it stays active until MyStop.
            Assert.True(tree.Active);
            tree.MyStop();
        }
        // The repeating tree gives a turn and, when stopped, an end; the one that runs once gives
        // two ends.
        Assert.Equal(["turn", "end", "turn", "end", "end"], events);
    }

    [Fact]
    public void An_error_names_the_tree_and_node_and_the_fight_goes_on()
    {
        Run("""
            7 Fail
            -1>7
            7>-2
            """);
        var other = Run("""
            1 NFA_WaitTime waitTime=0.4
            2 Stay
            -1>1
            1>2
            """);
        // The wait of 0.4 seconds needs 10 steps. The failing tree lives through them as well, so
        // the single error shows that it is not reported in every step.
        Step(12);
        Assert.Equal(2, other.currentAction!.id);
        var error = Assert.Single(Errors);
        Assert.Contains("行为树:test单位:7--Fail", error);
        Assert.Contains("no target", error);
    }

    [Fact]
    public void A_tree_that_never_rests_is_reported_and_goes_on_in_the_next_step()
    {
        var tree = Run("""
            1 NFA_Empty
            -1>1
            1>-2
            """);
        Assert.Contains("可能存在死循环", Assert.Single(Errors));
        // One check breaks off after 5000 switches. The count is not reset, so the next step
        // brings it to 10000.
        Assert.Equal(5000, tree.changeActionCount);
        Step();
        Assert.Equal(10000, tree.changeActionCount);
    }

    [Fact]
    public void A_node_gets_what_the_way_to_it_brings_along()
    {
        var tree = Run("""
            1 Stay
            2 Stay
            -1>1
            1>2 <FALSE>
            """);
        // Ways keep the order of their lines, so index 1 is the way 1>2. Its expression is false,
        // so it opens only through Pass.
        tree.transitions[1].actionPara = "event";
        tree.transitions[1].Pass();
        Step();
        Assert.Equal("event", ((Stay)tree.currentAction!).Arg);
    }

    [Fact]
    public void A_resting_tree_notices_when_the_client_has_caught_up()
    {
        var player = new SceneObject("player").Add<ZUserData>();
        var node = (Stay)Run("""
            1 Stay
            -1>1
            """).currentAction!;
        // Only the change from true to false counts: nothing is noticed in the three quick steps,
        // and one call, not three, comes in the steps after them.
        foreach (var quickly in (bool[])[true, false])
        {
            Assert.Equal(0, node.TimesCaughtUp);
            player.isQuickly = quickly;
            Step(3);
        }
        Assert.Equal(1, node.TimesCaughtUp);
    }

    [Fact]
    public void Nothing_moves_before_the_fight_begins_and_after_its_end()
    {
        NFFightSync.current!.startCountdown = 0;
        var tree = Run("""
            1 NFA_WaitTime waitTime=0.4
            2 Stay
            -1>1
            1>2
            """);
        Assert.Equal(tree.entry, tree.currentAction);
        NFFightSync.current!.startCountdown = 1;
        Step(3);
        Assert.Equal(1, tree.currentAction!.id);
        Fight.fightEnd = true;
        Step(20);
        Assert.Equal(1, tree.currentAction!.id);
        Fight.fightEnd = false;
        // The tree itself has had only four steps, fewer than the ten of its wait. One is enough
        // here because the time of the wait ran on while the tree was held.
        Step();
        Assert.Equal(2, tree.currentAction!.id);
    }

    [Fact]
    public void The_next_tree_of_a_definition_reuses_the_parts_and_their_parameters()
    {
        var info = Define("""
            1 NFA_WaitTime waitTime=1
            = n NFCL_CustomInt val=5
            -1>1
            1>-2
            """);
        var first = Build(info);
        var (wait, way) = (first.actions[1], first.transitions[0]);
        first.MyStart();
        first.SetP("n", 9);
        // Stopping frees the parts for the next tree of this definition, which must find val=5
        // again and not the 9.
        first.MyStop();

        var second = Build(info);
        Assert.Same(wait, second.actions[1]);
        Assert.Same(way, Assert.Single(second.entry.nextTransitions));
        Assert.Equal("1", ((NFA_WaitTime)wait).waitTime);
        Assert.Equal(5, second.GetP<int>("n"));
    }

    /// <summary>
    /// The second row overwrites the entry that Define has put at id -1, so the tree lacks its
    /// NFA_Entry. The third has a way from a node 1 that no line defines.
    /// </summary>
    [Theory]
    [InlineData("1 NFA_Nonsense", "NFA_Nonsense")]
    [InlineData("-1 NFA_Empty", "NFA_Entry")]
    [InlineData("1>2", "'1'")]
    public void A_tree_that_can_not_be_built_says_what_is_wrong(string line, string message) =>
        Assert.Contains(message, Assert.Throws<QelException>(() => Build(line)).Message);

    [Fact]
    public void A_tree_on_its_round_allocates_nothing()
    {
        var tree = Run("""
            1 NFA_WaitTime waitTime=pause*2
            2 NFA_WaitTime waitTime=0.2
            = pause NFCL_CustomFloat val=0.1
            -1>1
            1>2 <Complete>&(!<FALSE>) @0.08
            1>-2 <FALSE> @0.04
            2>-2
            """);
        // A first run, so that what is created only once is not counted below.
        Step(1000);
        var switches = 0;
        Assert.Equal(0, GarbageOf(() =>
        {
            switches = tree.changeActionCount;
            Step(1000);
        }));
        // Shows that the tree was moving while it was measured: 1000 steps are 40 seconds, and two
        // waits of 0.2 allow up to 100 rounds of a few switches each.
        Assert.InRange(tree.changeActionCount - switches, 200, 400);
    }
}
