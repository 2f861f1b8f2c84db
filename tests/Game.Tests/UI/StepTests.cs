/*
 * Plays single effect steps on one view and checks when their tasks complete, what they change and
 * how they fail. World.RunFor and World.RunFrame move the clock, so a task is examined between two
 * advances instead of being awaited. Awaiting is kept for plays that are expected to throw.
 * CallSample supplies the methods that the calling steps find by name.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>What single steps do beyond the order of <see cref="EffectTests"/>.</summary>
public sealed class StepTests : UiManagerTest
{
    readonly SceneObject view;

    public StepTests() => view = new("view", new UiRect(), Ui.SCanvas.Object);

    [Fact]
    public async Task A_step_waits_in_real_time_for_whole_milliseconds()
    {
        // 0.4 ms comes to zero whole milliseconds, so the step is complete as soon as it is
        // played.
        var step = view.Add(new VEffectWaitTime { waitTime = .0004f });
        Assert.True(step.Play().IsCompletedSuccessfully);
        step.waitTime = 1.5f;
        // Scaled time now stands still, yet the wait of 1.5 s must end after 1.48 + 0.02 s.
        Time.Scale = 0;
        var task = step.Play().AsTask();
        World.RunFor(1.48);
        Assert.False(task.IsCompleted);
        World.RunFrame(.02);
        Assert.True(task.IsCompletedSuccessfully);
        step.waitTime = -1;
        await Assert.ThrowsAsync<ArgumentOutOfRangeException>(() => step.Play().AsTask());
    }

    [Fact]
    public async Task Methods_are_called_by_name_and_can_be_waited_for()
    {
        var target = view.Add<CallSample>();
        view.Add(new VEffectExec { go = view, method = "CallSample.Begin" }).Play().LetRun(target);
        Assert.Equal("begun", target.heard);

        // A task, a routine and a tween each last 0.1 s, so each must be pending after 0.08 s and
        // complete after 0.14 s.
        foreach (var method in new[] { "AsTask", "AsRoutine", "AsTween" })
        {
            var task = view.Add(new VEffectWaitExec { go = view, method = "CallSample." + method }).Play().AsTask();
            World.RunFor(.08);
            Assert.False(task.IsCompleted);
            World.RunFor(.06);
            Assert.True(task.IsCompletedSuccessfully);
        }
        // Begin returns nothing, so a step that has to wait for its result refuses it.
        await Assert.ThrowsAsync<InvalidOperationException>(() => view.Add(new VEffectWaitExec { go = view, method = "CallSample.Begin" }).Play().AsTask());

        // It is looked for again at the next play.
        var late = view.Add(new VEffectWaitExec { go = view, method = "SampleScreen.Open" });
        Assert.Equal("component不存在:SampleScreen.Open", (await Assert.ThrowsAsync<InvalidOperationException>(() => late.Play().AsTask())).Message);
        // The same step now finds the component and fails for another reason, that Open returns
        // nothing to wait for. A remembered failed search would repeat the first message.
        view.Add<SampleScreen>();
        Assert.Contains("gives nothing to wait for",
            (await Assert.ThrowsAsync<InvalidOperationException>(() => late.Play().AsTask())).Message, StringComparison.Ordinal);
        // A method name must have the form Component.Method; without the dot it is a format error.
        await Assert.ThrowsAsync<FormatException>(() => view.Add(new VEffectExec { go = view, method = "Begin" }).Play().AsTask());
    }

    [Fact]
    public void A_story_is_skipped_once_the_player_confirms()
    {
        var skipped = 0;
        var button = view.Add<Button>();
        var step = view.Add(new VEffectAddSkip { targets = button });
        step.Play().LetRun(step);
        // Playing the step twice must not make one click open two dialogs, which Assert.Single
        // would reject.
        step.Play().LetRun(step);
        button.Click();
        var dialog = Assert.Single(World.FindAll<ZGameDialog>());
        Assert.Equal(("是否跳过剧情?", true), (dialog.contextText.Text, dialog.cancelBut.Object.Active));
        // Set only after the dialog is open, so the action has to be read when the player
        // confirms, not when the step is played or the button clicked.
        step.SkipAction = () => skipped++;
        dialog.OnClickAffirmBtn();
        Assert.Equal(1, skipped);
    }

    [Fact]
    public void A_shaken_target_comes_back_to_its_place_however_often_it_is_hit()
    {
        var step = view.Add(new VEffectShakePosition { target = view.Rect, strength = 20, vibrato = 10 });
        for (var i = 0; i < 3; i++)
        {
            // From the second round on, the step is played while the view is still displaced. If
            // that position were taken as the place to return to, the view would drift and Stop
            // would not bring it back to zero.
            step.Play().LetRun(step);
            World.RunFor(.31);
            Assert.NotEqual(default, view.Rect.AnchoredPosition);
        }
        step.Stop();
        Assert.Equal(default, view.Rect.AnchoredPosition);
    }

    [Theory]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void Particles_loop_as_they_should_or_for_ever_where_they_were_off(bool wasOn, bool own, bool inner)
    {
        // An effect that was already on takes the step's own loop setting, here false. One that
        // was off keeps its outer loop at true. The inner system stays at false in both cases.
        var effect = new SceneObject("effect", new UiRect(), view, wasOn);
        var (outer, below) = (effect.Add(new Particles { Loop = true }), new SceneObject("below", new UiRect(), effect).Add(new Particles { Loop = inner }));
        var step = view.Add(new VEffectParticle { ParticleSystem = effect, isActive = true });
        step.Play().LetRun(step);
        Assert.Equal((true, own, inner), (effect.Active, outer.Loop, below.Loop));
    }

    [Fact]
    public void The_map_of_the_exploration_moves_only_while_it_is_open()
    {
        var (move, zoom) = (view.Add(new VEffectNewPveMove { endVal = new(50, 0) }), view.Add(new VEffectNewPveScale { pos0 = 1, pos1 = 2, time = 1 }));
        // Without an open map both steps log an error and complete at once instead of throwing, so
        // a story that contains them can go on.
        Assert.True(move.Play().IsCompletedSuccessfully && zoom.Play().IsCompletedSuccessfully);
        Assert.Equal(["当前没有在大地图界面!", "当前没有在大地图界面!"], Errors);

        var land = new SceneObject("land", new UiRect(), view).Rect;
        var map = view.Add(new NewPveMap { scroll = view.Add(new ScrollView { Content = land, Movement = ScrollMovement.Unrestricted }) });
        view.Add(new NewPveWidget { pveMap = map });
        move.Play().LetRun(move);
        zoom.PlayBack().LetRun(zoom);
        // Right after PlayBack the scale is still pos0, 1. With time = 1 it has reached pos1, 2,
        // when 1.1 s have passed.
        Assert.Equal(1, map.Scale);
        World.RunFor(1.1);
        Assert.Equal((50, 2), (land.AnchoredPosition.X, map.Scale));
    }
}

/// <summary>
/// Steps reach these methods through strings such as "CallSample.Begin", so renaming the class or a
/// method breaks the tests without a compile error.
/// </summary>
public sealed class CallSample : Component
{
    public string heard = "";

    public void Begin() => heard = "begun";

    public Task AsTask() => Tween.Wait(.1f).Over().AsTask();

    public Tween AsTween() => Tween.Wait(.1f);

    public IEnumerator AsRoutine()
    {
        yield return new WaitSeconds(.1f);
    }
}
