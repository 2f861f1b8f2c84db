/*
 * Finds the game's concrete setter and step classes by reflection and opens the template named
 * after each one, so a class without a page fails here. Setters are applied and restored, steps
 * played, reversed and jumped to either end, all by clicking the page's own buttons. Results are
 * judged by having the same kind of component read the target again, through Shown for setters and
 * Now for steps.
 */
using System.Numerics;
using System.Reflection;
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

/// <summary>Goes through the studio's pages for steps of effects and setters of statuses: each class has one, and does there what it says.</summary>
public sealed class ViewActionPageTests : ContentTest
{
    /// <summary>
    /// Setters whose Shown values are the same before and after a click on apply. The test demands
    /// this of exactly these types, so a new setter without a readable change belongs here too.
    /// </summary>
    static readonly Type[] withoutValue =
    [
        typeof(VControlEffectPlay), typeof(VControlEffectStopAll), typeof(VControlExec), typeof(VControlImageSetNativeSize),
        typeof(VControlRectTransformSizeFlush), typeof(VControlSetStatus),
    ];

    public ViewActionPageTests()
    {
        // Open parents its pages to this tool's canvas, so it has to exist first.
        ZUITool.Create();
    }

    [Fact]
    public void Every_setter_sets_its_value_and_reads_what_was_there()
    {
        foreach (var type in All<VControlBase>())
        {
            var page = Open("setters", type.Name);
            var setter = page.Get<VControlBase>()!;
            Assert.IsType(type, setter);
            var before = Shown(setter);
            Click(page, "apply");
            var applied = Shown(setter);
            Click(page, "restore");
            // Read after the restore, so the setter's own values must also have survived both
            // clicks.
            Assert.True(applied.SequenceEqual(Values(setter)), $"{type.Name} set {string.Join(' ', applied)}");
            Assert.True(before.SequenceEqual(Shown(setter)), $"{type.Name} went back to {string.Join(' ', Shown(setter))}");
            Assert.True(before.SequenceEqual(applied) == withoutValue.Contains(type), $"{type.Name} changed nothing from {string.Join(' ', before)}");
            page.DestroyNow();
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_step_plays_there_and_back()
    {
        foreach (var type in All<VEffectBase>())
        {
            var page = Open("steps", type.Name);
            var step = page.Get<VEffectBase>()!;
            Assert.NotNull(page.Find(type));
            // One run of .1 s without delay is surely over within the .2 s played below.
            if (step is VEffectTweenBase tween) (tween.duration, tween.delay, tween.loops) = (.1f, 0, 1);

            Click(page, "play");
            World.RunFor(.2);
            // Steps without a startVal field are only clicked through, with no check of where they
            // went.
            var (start, end) = (step.GetType().GetField("startVal"), step.GetType().GetField("endVal"));
            if (start is not null) Assert.True(IsAt(end!), $"{type.Name} went to {Now(step, start)}");
            Click(page, "back");
            World.RunFor(.2);
            if (start is not null) Assert.True(IsAt(start), $"{type.Name} went back to {Now(step, start)}");

            var place = page.Child("target")!.Transform.Position;
            Click(page, "end");
            var moved = page.Child("target")!.Transform.Position - place;
            // A last letter X, Y or Z gives axis 0, 1 or 2; other names give -1 and skip the
            // check. For Y, a move of (0, 5, 0) passes, since 5 > 4.995.
            if ("XYZ".IndexOf(type.Name[^1]) is >= 0 and var axis)
                Assert.True(moved != default && MathF.Abs(moved[axis]) > moved.Length() * .999f, $"{type.Name} moved by {moved}");
            Click(page, "start");
            Click(page, "stop");
            Novice.instance!.Close();
            page.DestroyNow();

            bool IsAt(FieldInfo place) => (place.GetValue(step), Now(step, start!)) switch
            {
                (float wanted, float now) => MathF.Abs(wanted - now) < .001f,
                (Vector2 wanted, Vector2 now) => Vector2.Distance(wanted, now) < .001f,
                (Vector3 wanted, Vector3 now) => Vector3.Distance(wanted, now) < .001f,
                var (wanted, now) => Equals(wanted, now),
            };
        }
        Assert.Empty(Errors);
    }

    static IEnumerable<Type> All<T>() => GameCode.Types.Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(T)));

    static SceneObject Open(string folder, string name)
    {
        var page = Assets.Load<Template>("ui", folder, name).Create(ZUITool.instance!.SCanvas.Object);
        World.RunFrame(.02);
        return page;
    }

    static void Click(SceneObject page, string button) => page.Child("page/buttons/" + button)!.Get<Button>()!.Click();

    /// <summary>What the target shows now of what the setter sets.</summary>
    static object?[] Shown(VControlBase setter)
    {
        // A second setter on the same object reads the target, so the values of the one under test
        // stay untouched.
        var probe = setter.Object.Add((VControlBase)Activator.CreateInstance(setter.GetType())!);
        probe.CloneFrom(setter);
        probe.SetValue();
        return Values(probe);
    }

    static object?[] Values(VControlBase setter) =>
        [.. setter.GetType().GetFields().Where(f => f.Name != "target" && f.FieldType != typeof(Callback)).Select(f => f.GetValue(setter))];

    /// <summary>What the target shows now of what the step moves.</summary>
    static object? Now(VEffectBase step, FieldInfo start)
    {
        // GetStartValue overwrites the start field, so the old value is put back; otherwise the
        // step would afterwards return to wherever it was last measured.
        var kept = start.GetValue(step);
        step.GetStartValue();
        var now = start.GetValue(step);
        start.SetValue(step, kept);
        return now;
    }
}
