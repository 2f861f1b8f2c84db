
/*
 * Pins down when the world calls a component's hooks and what happens when hooks change the tree
 * in the middle of a walk. Recorders write their calls into one list shared by a test's objects,
 * so its sequence shows the order across objects. Taken returns that list and empties it, so an
 * assertion covers only what happened since the previous Taken. The other components throw, leave
 * their parent or destroy others from inside a hook.
 */
namespace Keepfall.Engine.Tests;

public class HookTests : WorldTest
{
    readonly List<string> calls = [];

    class Recorder : Component
    {
        public List<string> Calls = [];
        public Action<Recorder>? WhenEnabled;

        protected override void OnWake() => Calls.Add($"{Name} wake");
        protected override void OnEnable()
        {
            Calls.Add($"{Name} enable");
            WhenEnabled?.Invoke(this);
        }
        protected override void OnStart() => Calls.Add($"{Name} start");
        protected override void OnFrame() => Calls.Add($"{Name} frame");
        protected override void OnLateFrame() => Calls.Add($"{Name} late");
        protected override void OnDisable() => Calls.Add($"{Name} disable");
        protected override void OnDestroy() => Calls.Add($"{Name} destroy");
        protected override void OnChildrenChanged() => Calls.Add($"{Name} children");
    }

    SceneObject Make(string name, SceneObject? parent = null)
    {
        var made = new SceneObject(name, parent);
        // The list has to be set in the initializer, because Add itself runs wake and enable on an
        // active object and they already write to it.
        made.Add(new Recorder { Calls = calls });
        return made;
    }

    string Taken()
    {
        var text = string.Join(", ", calls);
        calls.Clear();
        return text;
    }

    [Fact]
    public void Hooks_run_in_order_and_wake_comes_inside_the_creating_call()
    {
        var a = Make("a");
        Assert.Equal("a wake, a enable", Taken());
        World.RunFrame(.02);
        Assert.Equal("a start, a frame, a late", Taken());
        World.RunFrame(.02);
        Assert.Equal("a frame, a late", Taken());
        a.Destroy();
        // Destroy only marks the object. It still gets its frame and late hooks in the coming
        // frame and is taken away at the end of it.
        Assert.False(a.Destroyed);
        World.RunFrame(.02);
        Assert.Equal("a frame, a late, a disable, a destroy", Taken());
        Assert.Null(a.Live());
    }

    [Fact]
    public void An_inactive_tree_sleeps_until_it_is_switched_on_and_then_wakes_parents_first()
    {
        var root = new SceneObject("root") { Active = false };
        var a = Make("a", root);
        Make("b", a);
        World.RunFrame(.02);
        Assert.Equal("", Taken());
        root.Active = true;
        Assert.Equal("a wake, a enable, b wake, b enable", Taken());
        // Assigning the value it already has runs no hook.
        a.Active = a.Active;
        Assert.Equal("", Taken());
        a.Active = false;
        Assert.Equal("a disable, b disable", Taken());
        a.Active = true;
        // Wake is not repeated: it came once, at the first switching on.
        Assert.Equal("a enable, b enable", Taken());
    }

    [Fact]
    public void A_hook_that_switches_its_own_object_off_keeps_the_children_asleep()
    {
        var root = new SceneObject("root") { Active = false };
        var a = Make("a", root);
        Make("b", a);
        // This must be set while the root is still inactive, since the enable hook runs inside the
        // assignment below. When it switches a off, the walk has not reached b, which therefore
        // never wakes.
        a.Get<Recorder>()!.WhenEnabled = r => r.Object.Active = false;
        root.Active = true;
        Assert.Equal("a wake, a enable, a disable", Taken());
    }

    [Fact]
    public void A_throwing_hook_is_logged_with_its_path_and_the_rest_goes_on()
    {
        var a = Make("a");
        var b = Make("b", a);
        b.Add(new Thrower());
        // Drops the calls made while building, so that the list below holds one frame only.
        Taken();
        World.RunFrame(.02);
        // The exception costs b neither its late hook nor its recorder's frame.
        Assert.Equal("a start, b start, a frame, b frame, a late, b late", Taken());
        Assert.Equal("a/b (Thrower): InvalidOperationException: no good", Assert.Single(Errors));
    }

    class Thrower : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("no good");
    }

    [Fact]
    public void Destroying_now_takes_the_child_out_at_once_and_later_at_the_end_of_the_frame()
    {
        var parent = Make("p");
        var first = new SceneObject("1", parent);
        var second = new SceneObject("2", parent);
        Taken();
        first.DestroyNow();
        Assert.Equal(1, parent.ChildCount);
        Assert.Equal("p children", Taken());
        second.Destroy();
        Assert.Equal(1, parent.ChildCount);
        World.RunFrame(.02);
        Assert.Equal(0, parent.ChildCount);
        Assert.True(second.Destroyed);
    }

    [Fact]
    public void A_child_that_leaves_while_its_parent_is_destroyed_saves_no_sibling()
    {
        var parent = new SceneObject("p");
        SceneObject[] children = [new("1", parent), new("2", parent), new("3", parent)];
        // The first two take themselves out of the child list while the parent goes through it. A
        // plain walk by index would then skip the sibling that moves up.
        foreach (var child in children[..2]) child.Add<Leaver>();
        parent.DestroyNow();
        Assert.All(children, child => Assert.True(child.Destroyed));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_child_that_leaves_while_its_parent_is_switched_keeps_no_sibling_behind(bool on)
    {
        var parent = new SceneObject("p") { Active = !on };
        SceneObject[] children = [new("1", parent), new("2", parent), new("3", parent)];
        // Adding it runs no move yet: for true the parent is inactive, and for false the enable
        // hook does nothing. It leaves only inside the assignment to Active.
        children[0].Add(new SwitchLeaver { LeavesWhenOn = on });
        parent.Active = on;
        Assert.Equal([children[1], children[2]], parent.Children.ToArray());
        Assert.All(children[1..], child => Assert.Equal(on, child.ActiveInScene));
    }

    class SwitchLeaver : Component
    {
        public bool LeavesWhenOn;

        protected override void OnEnable()
        {
            if (LeavesWhenOn) Object.SetParent(null);
        }

        protected override void OnDisable()
        {
            if (!LeavesWhenOn) Object.SetParent(null);
        }
    }

    class Leaver : Component
    {
        protected override void OnDestroy() => Object.SetParent(null);
    }

    [Fact]
    public void Thousands_of_components_come_and_go_during_the_walk()
    {
        var counters = Enumerable.Range(0, 1000).Select(i => new SceneObject($"{i}").Add<Counter>()).ToList();
        // Even counters kill odd ones, so 500 remain. Counter 0 kills 501, which is still to come
        // in the walk, while 500 kills 1, which has had its turn. Exactly two frames for the
        // survivors show that none was skipped or run twice.
        for (var i = 0; i < 1000; i += 2) counters[i].Kills = counters[(i + 501) % 1000];
        World.RunFrame(.02);
        World.RunFrame(.02);
        var alive = counters.Count(c => !c.Destroyed);
        Assert.Equal(500, alive);
        Assert.All(counters.Where(c => !c.Destroyed), c => Assert.Equal(2, c.Frames));
    }

    class Counter : Component
    {
        public Counter? Kills;
        public int Frames;

        protected override void OnFrame()
        {
            Frames++;
            Kills?.Object.DestroyNow();
            Kills = null;
        }
    }
}
