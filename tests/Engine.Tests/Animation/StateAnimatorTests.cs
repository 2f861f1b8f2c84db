
/*
 * Drives a StateAnimator through a small hero graph and checks which state it is in and what it
 * tells. The constructor builds the states as child objects first and adds the animator last.
 * Tellers on the states and the animator's Happened write into one list, so a single string shows
 * the order of entering, leaving and timed calls.
 */
namespace Keepfall.Engine.Tests;

public class StateAnimatorTests : WorldTest
{
    readonly StateAnimator animator;
    readonly List<string> told = [];

    public StateAnimatorTests()
    {
        animator = new()
        {
            Parameters =
            [
                new() { Name = "Fall", Kind = ParameterKind.Bool }, new() { Name = "Speed", Kind = ParameterKind.Float },
                new() { Name = "Attack", Kind = ParameterKind.Trigger }, new() { Name = "Die", Kind = ParameterKind.Trigger },
            ],
        };
        var hero = new SceneObject("hero");
        // The order of Next decides: when both conditions hold, Idle goes to Walk and not to
        // Attack. Only Idle reacts to the Attack trigger.
        State("Idle", 1, true, new StateChange { To = "Walk", When = "Speed > 0.5, !Fall" }, new() { To = "Attack", When = "Attack" });
        State("Walk", 1, true, new StateChange { To = "Idle", When = "Speed<0.5" });
        // A change without When is taken when the state is over, here after .2 s.
        State("Attack", .2f, false, new StateChange { To = "Idle" }).Calls = [new() { Time = .1f, Name = "hit" }];
        // Changes listed under "Any" apply in whichever state the animator is.
        State("Any", 0, false, new StateChange { To = "Dead", When = "Die" });
        State("Dead", 1, false);
        hero.Add(animator);
        animator.Happened += told.Add;

        AnimatorState State(string name, float duration, bool loop, params StateChange[] next)
        {
            var state = new SceneObject(name, hero).Add(new AnimatorState { Duration = duration, Loop = loop, Next = next });
            state.Object.Add(new Teller { Told = told });
            return state;
        }
    }

    class Teller : StateHook
    {
        public List<string> Told = [];

        public override void Entered(StateAnimator animator) => Told.Add($"+{Name}");
        public override void Left(StateAnimator animator) => Told.Add($"-{Name}");
    }

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) World.RunFrame(.02);
    }

    [Fact]
    public void It_changes_by_parameters_and_goes_on_when_a_state_is_over()
    {
        Assert.Equal("Idle", animator.StateOf());
        animator.Set("Speed", 1);
        animator.Set("Fall", true);
        Frames(2);
        Assert.Equal("Idle", animator.StateOf());
        animator.Set("Fall", false);
        animator.Fire("Attack");
        Frames(1);
        Assert.Equal("Walk", animator.StateOf());
        // The trigger fired before Walk was entered is still waiting. One frame therefore goes
        // Walk, Idle, Attack, and taking the last change uses the trigger up.
        animator.Set("Speed", 0);
        told.Clear();
        Frames(1);
        Assert.Equal("Attack", animator.StateOf());
        Assert.False(animator.IsSet("Attack"));
        Frames(11);
        Assert.Equal("-Walk +Idle -Idle +Attack hit -Attack +Idle", string.Join(' ', told));
    }

    [Fact]
    public void Changes_from_any_state_come_first_and_code_can_go_anywhere()
    {
        Assert.True(animator.Go("Attack"));
        animator.Fire("Die");
        Frames(1);
        Assert.Equal("Dead", animator.StateOf());
        // Dead lasts one second but has no change to follow, so it stays after two.
        Frames(100);
        Assert.Equal("Dead", animator.StateOf());
        Assert.False(animator.Go("Fly"));
        Assert.Null(animator.KindOf("Fly"));
        animator.Restart();
        Assert.Equal("Idle", animator.StateOf());
    }
}
