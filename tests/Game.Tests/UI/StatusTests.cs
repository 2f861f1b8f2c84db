
/*
 * Puts setter components on a view, lists them under named statuses and applies those by name to
 * see what changes on a second object, the dot. The constructor makes a fresh view, dot and
 * controller for each test. Show builds the setter used most, and Add registers a status with its
 * setters in the order given.
 */
namespace Keepfall.Game.Tests;

public sealed class StatusTests : UiTest
{
    readonly SceneObject view, dot;
    readonly VStatusController controller;

    public StatusTests()
    {
        (view, dot) = (Make("view", 100, 100), Make("dot", 10, 10));
        controller = view.Add<VStatusController>();
    }

    [Fact]
    public void A_status_sets_what_it_lists_and_undoes_nothing_also_while_the_view_is_off()
    {
        view.Active = false;
        Add("有红点", Show(true));
        Add("无红点", Show(false));
        Add("大", new VControlSizeDelta { target = dot.Rect, val = new(50) });
        // A second status of the same name without setters. Applying "大" must still set the size
        // to 50, so the empty one may not hide the first.
        Add("大");
        controller.Apply("无红点");
        Assert.False(dot.Active);
        controller.Apply("有红点");
        controller.Apply("大");
        Assert.Equal((true, 50), (dot.Active, dot.Rect.Size.X));
        // The trailing space makes this an unknown name, since names are matched exactly.
        Assert.Throws<KeyNotFoundException>(() => controller.Apply("有红点 "));
    }

    [Fact]
    public void Setters_act_in_order_and_one_without_its_target_ends_the_rest()
    {
        var part = Make("part", 10, 10).Add<VStatusController>();
        part.statuses.Add(new() { name = "on", controls = [part.Object.Add(Show(true))] });
        // The nested status switches the dot on, then Show(false) switches it off, so the dot ends
        // up off only if the setters run in this order.
        Add("x", new VControlSetStatus { target = part, status = "on" }, Show(false), new VControlActive { target = view, val = false });
        controller.Apply("x");
        Assert.Equal((false, false), (dot.Active, view.Active));

        view.Active = true;
        dot.DestroyNow();
        Assert.Contains("VControlActive on part has no SceneObject",
            Assert.Throws<InvalidOperationException>(() => controller.Apply("x")).Message, StringComparison.Ordinal);
        // The view was switched on again above and stays on, because the failure came before the
        // third setter.
        Assert.True(view.Active);
        // With part gone its status is passed over without an error, and the next setter, which
        // sits on the view, is the one that fails.
        part.Object.DestroyNow();
        Assert.Contains("VControlActive on view", Assert.Throws<InvalidOperationException>(() => controller.Apply("x")).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void A_clone_takes_over_the_fields_of_its_own_class_alone()
    {
        var (source, clone) = (view.Add(Show(true)), view.Add<VControlActive>());
        clone.CloneFrom(source);
        Assert.Equal((dot, true), (clone.target, clone.val));
        Assert.Equal("类型不匹配 this:VControlExec, from:VControlActive",
            Assert.Throws<ArgumentException>(() => view.Add<VControlExec>().CloneFrom(source)).Message);

        var exec = view.Add(new VControlExec { runFun = new() });
        var other = view.Add<VControlExec>();
        other.CloneFrom(exec);
        // The call description is copied, so editing a clone's leaves the source's alone.
        Assert.NotSame(exec.runFun, other.runFun);
    }

    [Fact]
    public void Applying_allocates_nothing()
    {
        Add("a", Show(true), new VControlAnchorPosX { target = dot.Rect, val = 5 }, new VControlImageGray { target = dot.Add<Image>(), val = true });
        Add("b", Show(false), new VControlAnchorPosX { target = dot.Rect, val = 6 });
        Assert.Equal(0, GarbageOf(() =>
        {
            controller.Apply("a");
            controller.Apply("b");
        }));
    }

    VControlActive Show(bool on) => new() { target = dot, val = on };

    void Add(string name, params VControlBase[] setters)
    {
        foreach (var setter in setters) view.Add(setter);
        controller.statuses.Add(new() { name = name, controls = [.. setters] });
    }
}
