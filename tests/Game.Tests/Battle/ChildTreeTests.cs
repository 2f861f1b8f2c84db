/*
 * Exercises tree nodes that run a part of their own tree, given by a start and an exit node, while
 * they are themselves the current action. Trees are written as text: nodes with parameters, named
 * conditions after a question mark, and links with an optional condition and check interval. Run
 * builds and starts a tree and takes one step; the tests then move the clock and compare
 * currentAction with the Active flags of the inner nodes. A Probe condition holds while its name
 * is in Probe.True.
 */
namespace Keepfall.Game.Tests;

public class ChildTreeTests : BattleTest
{
    [Fact]
    public void A_part_runs_beside_its_tree_and_ends_at_its_exit_which_never_starts()
    {
        var tree = Run("""
            1 NFAChildActionTree 子树的起始ID=10 子树的结束ID=12
            2 Stay
            10 NFA_WaitTime waitTime=1
            11 NFA_WaitTime waitTime=1
            12 Fail
            -1>1
            1>2
            10>11
            11>12
            """);
        // With the step taken by Run this makes 25 steps of 0.04 s, just the first wait of one
        // second; the next step hands over to node 11.
        Step(24);
        Assert.Equal((1, true, false), (tree.currentAction!.id, tree.actions[10].Active, tree.actions[11].Active));
        Step();
        Assert.Equal((false, true), (tree.actions[10].Active, tree.actions[11].Active));
        Step(24);
        Assert.True(tree.currentAction.Active);
        Step(3);
        // The count of 2 covers entering node 1 and going on to 2. Moves within the part are not
        // in it, and the Fail at the exit would have left an error had it started.
        Assert.Equal((2, 2), (tree.currentAction.id, tree.changeActionCount));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_part_that_loops_goes_on_until_the_condition_holds()
    {
        var tree = Run("""
            1 NFAChildActionTree 子树的起始ID=10 子树的结束ID=11 子树循环=true 结束条件=enough
            2 Stay
            10 NFA_WaitTime waitTime=0.2
            11 Fail
            ? enough Probe
            -1>1
            1>2
            10>11
            """);
        var rounds = 0;
        // A finished round shows up as a switch from the start node to itself, as the exit leads
        // back there.
        tree.OnTranslate += (_, step) => rounds += step == "子树:1 >>> NFA_WaitTime:10--->NFA_WaitTime:10" ? 1 : 0;
        Step(100);
        // 100 steps are 4 s. At five steps for a wait of 0.2 s that is 20 rounds, and with one
        // more step for the switch it is 16.
        Assert.InRange(rounds, 16, 20);
        Probe.True.Add("enough");
        Step(2);
        Assert.Equal((2, false), (tree.currentAction!.id, tree.actions[10].Active));
    }

    [Fact]
    public void Parts_run_side_by_side_until_the_last_is_over()
    {
        // The comma lists run in parallel: the first entries describe the part from 10 to 11,
        // which runs once, the second ones the part from 20 to 21, which loops until enough holds.
        var tree = Run("""
            1 NFAChildParallelTree 子树的起始ID组=10,20 子树的结束ID组=11,21 子树循环组=false,true 子树中断条件=<FALSE>,enough
            2 Stay
            10 NFA_WaitTime waitTime=1
            11 Stay
            20 NFA_WaitTime waitTime=0.2
            21 Stay
            ? enough Probe
            -1>1
            1>2
            10>11
            20>21
            """);
        // After 31 steps, or 1.24 s, the first part is over, but the looping one still holds node
        // 1.
        Step(30);
        Assert.Equal((false, true), (tree.actions[10].Active, tree.actions[20].Active));
        Probe.True.Add("enough");
        Step(10);
        Assert.Equal(2, tree.currentAction!.id);
    }

    [Fact]
    public void An_error_stops_only_its_part()
    {
        // The first part fails at once, the second loops over a node that takes no time, and the
        // third waits 0.2 s and then stays at 31, short of its exit 32, which keeps node 1
        // current.
        var tree = Run("""
            1 NFAChildParallelTree 子树的起始ID组=10,20,30 子树的结束ID组=11,21,32 子树循环组=false,true,false
            2 Stay
            10 Fail
            11 Stay
            20 NFA_Empty
            21 Stay
            30 NFA_WaitTime waitTime=0.2
            31 Stay
            32 Stay
            -1>1
            1>2
            10>11
            20>21
            30>31
            """);
        Step(10);
        Assert.Equal((1, true), (tree.currentAction!.id, tree.actions[31].Active));
        Assert.Collection(Errors, error => Assert.Contains("行为树:test单位:10--Fail", error), error => Assert.Contains("的子树(1)可能存在死循环", error));
    }

    [Fact]
    public void A_kind_of_its_own_can_hold_a_part_between_two_nodes()
    {
        var tree = Run("""
            1 Gate 子树的起始ID=10 子树的结束ID=12
            2 Stay
            10 NFA_WaitTime waitTime=0.2
            11 Stay
            12 Fail
            -1>1
            1>2
            10>11
            11>12
            """);
        // The wait of 0.2 s is long over, yet neither node is active: the part rests between 10
        // and 11 until the gate opens.
        Step(20);
        Assert.Equal((false, false), (tree.actions[10].Active, tree.actions[11].Active));
        ((Gate)tree.actions[1]).Open = true;
        Step();
        Assert.True(tree.actions[11].Active);
        tree.actions[11].MyStop();
        Step(2);
        Assert.Equal(2, tree.currentAction!.id);
    }

    [Fact]
    public void All_that_a_part_runs_stops_when_the_tree_goes_on_or_ends()
    {
        // Node 10 is itself a part within the part of node 1, so leaving node 1 has to stop two
        // levels. The link from 20 never holds, which means that nothing ends by itself.
        var tree = Run("""
            1 NFAChildActionTree 子树的起始ID=10 子树的结束ID=12
            2 Stay
            10 NFAChildActionTree 子树的起始ID=20 子树的结束ID=12
            12 Stay
            20 Stay
            ? hit Probe
            -1>1
            1>2 hit @0.04
            2>1 !hit @0.04
            10>12
            20>12 <FALSE> @0.04
            """);
        Assert.True(tree.actions[20].Active);
        Probe.True.Add("hit");
        Step(2);
        Assert.Equal((2, false, false), (tree.currentAction!.id, tree.actions[10].Active, tree.actions[20].Active));
        Probe.True.Remove("hit");
        Step(2);
        // Coming back to node 1 starts the nested part afresh.
        Assert.True(tree.actions[20].Active);
        tree.MyStop();
        Assert.DoesNotContain(tree.actions.Values, action => action.Active);
        Step(10);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("")]
    [InlineData("结束条件=never")]
    public void Parts_on_their_rounds_allocate_nothing(string end)
    {
        var tree = Run($"""
            1 NFAChildParallelTree 子树的起始ID组=10,20 子树的结束ID组=12,21 子树循环组=false,false {end}
            10 NFA_WaitTime waitTime=0.2
            11 NFA_WaitTime waitTime=1
            12 Stay
            20 NFA_WaitTime waitTime=0.4
            21 Stay
            ? never Probe
            -1>1
            1>-2
            10>11
            11>12
            20>21 <Complete>&(!<FALSE>)
            """);
        // Room for what the probe records about being asked, so that its list does not grow during
        // the measurement.
        Probe.Asked.Capacity = 10000;
        // Lets buffers and pools reach their final size before allocations are counted.
        Step(1000);
        var switches = 0;
        Assert.Equal(0, GarbageOf(() =>
        {
            // Read inside the measured work, so the difference below spans its 1000 steps alone.
            switches = tree.changeActionCount;
            Step(1000);
        }));
        // The longer part sets the length of a round: 0.2 + 1 s, at least 30 steps. 1000 steps
        // hold up to 33 rounds, and the range fits two switches in each.
        Assert.InRange(tree.changeActionCount - switches, 60, 68);
    }

    /// <summary>
    /// Build already throws, before any start, and the message quotes the missing id. The special
    /// ids -1 and -2 pass as start and exit.
    /// </summary>
    [Theory]
    [InlineData("子树的起始ID=7 子树的结束ID=-2", "'7'")]
    [InlineData("子树的起始ID=-1 子树的结束ID=8", "'8'")]
    public void A_part_needs_nodes_that_exist(string parameters, string message) =>
        Assert.Contains(message, Assert.Throws<QelException>(() => Build($"1 NFAChildActionTree {parameters}")).Message);
}
