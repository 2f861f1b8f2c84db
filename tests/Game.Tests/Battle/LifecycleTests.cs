/*
 * Checks the start and stop rules shared by plain objects, components and trees, and what nodes
 * inherit from skill or unit. The order is Init, MyStart, MyStop, after which a new start is
 * allowed. Trees are built from short texts and stepped to reach the state to be checked.
 */
namespace Keepfall.Game.Tests;

public class LifecycleTests : BattleTest
{
    sealed class Part : NFRunAble;

    sealed class Body : NFRunAbleWithMono
    {
        public int Stops;

        public override void MyStop()
        {
            base.MyStop();
            Stops++;
        }
    }

    [Fact]
    public void An_object_starts_only_when_it_is_ready_and_not_twice()
    {
        var part = new Part();
        Assert.Equal("禁止没初始化就启动!", Assert.Throws<QelException>(part.MyStart).Message);
        // Stopping before Init is harmless, whereas starting before Init throws.
        part.MyStop();
        part.Init();
        part.MyStart();
        Assert.Equal("重复启动Part", Assert.Throws<QelException>(part.MyStart).Message);
        Assert.True(part.Active);
        part.MyStop();
        part.MyStart();
    }

    [Fact]
    public void A_component_stops_once_when_it_is_destroyed()
    {
        var body = new SceneObject("body").Add<Body>();
        Assert.Contains("body", Assert.Throws<QelException>(body.MyStart).Message);
        body.Init();
        body.MyStart();
        body.Object.DestroyNow();
        // Destroying the object calls MyStop exactly once; a second call would repeat the cleanup
        // in derived classes.
        Assert.Equal((1, true, false), (body.Stops, body.ComponentDestroyed, body.Active));
    }

    [Fact]
    public void A_node_takes_level_and_quality_from_its_skill_or_else_its_unit()
    {
        var own = Run("""
            1 Stay
            -1>1
            """);
        // The tree's SkillLevel of 9 replaces the unit's 4, while the quality, which this tree
        // doesn't set, stays the unit's 2.
        var skill = Run("""
            1 Stay
            = SkillLevel NFCL_CustomInt val=9
            -1>1
            """);
        Assert.Equal((4, 2), (own.currentAction!.skillLv, own.currentAction.skillQuality));
        Assert.Equal((9, 2), (skill.currentAction!.skillLv, skill.currentAction.skillQuality));
    }

    [Fact]
    public void A_tree_that_plays_the_end_of_its_unit_holds_it_back_until_it_is_done()
    {
        var info = Define("""
            1 Stay
            -1>1
            1>-2
            """);
        // These two classes make the tree one that plays its unit's end.
        info.actions[NFActionInfo.Entry].className = nameof(NFA_DestroyEntry);
        info.actions[NFActionInfo.Exit].className = nameof(NFA_DestroyExit);
        info.runOnce = true;
        var tree = Build(info);
        // Before the start the answer depends on the argument: true is held back, false passes.
        Assert.Equal((false, true), (tree.DestroyPassed(true), tree.DestroyPassed(false)));
        tree.MyStart();
        Step();
        Assert.False(tree.DestroyPassed(false));
        // Ending the node lets the tree reach its exit in the next step, which releases the unit.
        tree.currentAction!.MyStop();
        Step();
        Assert.True(tree.DestroyPassed(false));
        Assert.True(Build("").DestroyPassed(true));
    }
}
