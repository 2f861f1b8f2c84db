/*
 * Tests the guides that teach the player: their talks, the finger and mask over a control, the
 * choice of the next guide, and the clean-up after one. Talks and waits are routines started on
 * Ui, so a test must run the world before it can see their effect. What takes touches is judged by
 * hit tests at a control's centre, and key presses stand in for the player's clicks.
 */
using System.Collections;
using Keepfall.Game;

namespace Keepfall.Tests;

/// <summary>How guides start, talk, point and end.</summary>
public sealed class GuideTests : ScreenTest
{
    static Novice Guides => Novice.instance!;

    /// <summary>
    /// In a talk, @ parts the lines and $ the fields of a line. The first field is the text, and
    /// the second leads to the speaker's name, as 100005 does to 青叶.
    /// </summary>
    [Fact]
    public void A_talk_goes_on_with_every_click_and_then_leaves_the_screen_free()
    {
        Ui.StartRoutine(Novice.ShowSpeak("一$100005$1@二$100008$2"));
        World.RunFrame(.02);
        Assert.Equal(("一", "青叶", true), (Guides.Canvas.richTextLabel.Text, Guides.Canvas.nameText.Text, Guides.Canvas.Blocks));
        // The first press completes the line, the second goes on.
        Press(Key.Space);
        Press(Key.Enter);
        Assert.Equal(("二", "诺伦"), (Guides.Canvas.richTextLabel.Text, Guides.Canvas.nameText.Text));
        Press(Key.Space);
        Press(Key.Space);
        Assert.False(Guides.Canvas.Blocks || Guides.Canvas.textParent.Object.ActiveInScene);
    }

    /// <summary>
    /// With stay the screen is free at once, with stay_click only after a press. Either way the
    /// text remains.
    /// </summary>
    [Theory]
    [InlineData("一$100005$1@<stay>", false)]
    [InlineData("一$100005$1@<stay_click>", true)]
    public void The_last_line_of_a_talk_can_stay(string talk, bool asksForClick)
    {
        Ui.StartRoutine(Novice.ShowSpeak(talk));
        World.RunFor(.1);
        Assert.Equal(asksForClick, Guides.Canvas.Blocks);
        Press(Key.Space);
        World.RunFrame(.02);
        Assert.Equal((false, true), (Guides.Canvas.Blocks, Guides.Canvas.textParent.Object.ActiveInScene));
    }

    [Fact]
    public void Only_the_control_that_a_guide_points_at_takes_touches()
    {
        var (wanted, other) = (AddButton("wanted", 0), AddButton("other", 300));
        Guides.Canvas.ShowFingerPoint(wanted);
        Guides.Canvas.Light(wanted, usable: true);
        World.RunFor(.5);
        // The wanted button is hit itself, while at the other one the hit lands on something below
        // a NoviceC, the guide's own layer.
        Assert.Equal((wanted.Object, true), (FrontAt(wanted), FrontAt(other)?.FindAbove<NoviceC>() is not null));
        Guides.Canvas.HiddenFinger();
        Guides.Canvas.SetMask(false);
        World.RunFrame(.02);
        Assert.Equal(other.Object, FrontAt(other));
    }

    [Fact]
    public void The_button_that_skips_a_guide_makes_way_for_what_it_points_at_and_for_open_dialogs()
    {
        var wanted = AddButton("wanted", 0);
        Guides.Canvas.ShowPassButton();
        Guides.Canvas.SetMask(true);
        World.RunFrame(.02);
        // Both now lie on the same spot, so the hit test shows which of them is in front.
        wanted.Transform.Position = Guides.Canvas.passBtn.Position;
        Assert.NotEqual(wanted.Object, FrontAt(wanted));
        Guides.Canvas.Light(wanted, usable: true);
        World.RunFor(.5);
        Assert.Equal(wanted.Object, FrontAt(wanted));

        // It lies where dialogs do.
        Guides.Canvas.SetMask(false);
        World.RunFrame(.02);
        Assert.False(Guides.Canvas.passBtn.Object.ActiveInScene);
        wanted.Object.DestroyNow();
        World.RunFrame(.02);
        Assert.True(Guides.Canvas.passBtn.Object.ActiveInScene);
    }

    /// <summary>
    /// The wait can't end by itself, as IsOver stays false. Four seconds under the tip leave the
    /// guide running, and four more without tip and control make it give up.
    /// </summary>
    [Fact]
    public void A_guide_gives_up_when_its_control_is_gone_but_not_while_the_player_reads_a_tip_over_it()
    {
        var (lesson, wanted) = (new Lesson(), AddButton("wanted", 0));
        Ui.StartRoutine(Pointing());
        Ui.ToolDialog("金币", "用来升级", wanted.Transform.Position);
        World.RunFor(4);
        Assert.Equal(GuideEnd.Running, lesson.Ended);
        wanted.Object.Active = false;
        ToolInfoDialog.current!.Object.DestroyNow();
        World.RunFor(4);
        Assert.Equal(GuideEnd.GaveUp, lesson.Ended);

        IEnumerator Pointing()
        {
            yield return new GuideWait { IsOver = static () => false, Guide = lesson, Target = wanted };
        }
    }

    /// <summary>
    /// Finished guides are recorded as ids joined by |, and -1 means that none is due: with 0 and 1
    /// done comes 24, and after that nothing. With 1000 best points nothing is due even on an empty
    /// record.
    /// </summary>
    [Theory]
    [InlineData("", 1, 0)]
    [InlineData("0|1", 1, 24)]
    [InlineData("0|1|24", 1, -1)]
    [InlineData("", 1000, -1)]
    public void The_next_guide_follows_from_what_is_recorded(string finished, int bestPoints, int next)
    {
        ZUserData.instance!.userInfo!["guide"] = finished;
        ZUserData.instance.userInfo["maxweiwang"] = bestPoints;
        Novice.ClearGuideIdList();
        var due = Novice.GetGuiderID(atLogin: true);
        World.RunFor(.1);
        Assert.Equal(next, due.data);
    }

    /// <summary>
    /// A trigger without any system passes, since it isn't bound to a place. One that names systems
    /// must name 战斗 if its guide runs in a fight.
    /// </summary>
    [Fact]
    public void Guides_through_fights_may_start_in_one() =>
        Assert.DoesNotContain(Novice.Triggers, static row =>
            Novice.Steps[row.id]().InFight && row.judgeSystemType is not [] && !row.judgeSystemType.Contains(SystemType.战斗));

    /// <summary>
    /// The letters trace the order: early gives d, and only once although it is called twice.
    /// UndoFight then meets the failing change, logs it and goes on to a, but leaves c, which
    /// outlives the fight, to UndoAll.
    /// </summary>
    [Fact]
    public void What_a_guide_has_changed_is_put_back_in_reverse_even_if_a_part_fails()
    {
        var log = "";
        var changes = new GuideChanges();
        changes.Add(() => log += "a");
        changes.Add(() => throw new InvalidOperationException("gone"));
        changes.Add(() => log += "c", outlivesFight: true);
        var early = changes.Add(() => log += "d");
        early();
        early();
        changes.UndoFight();
        changes.UndoAll();
        Assert.Equal("dac", log);
        Assert.Single(Errors);
        Errors.Clear();
    }

    static Button AddButton(string name, float x)
    {
        var thing = new SceneObject(name, new UiRect { AnchoredPosition = new(x, 0) }, Ui.SCanvas.Object);
        thing.Add<TouchArea>();
        return thing.Add<Button>();
    }

    static SceneObject? FrontAt(Component control) => HitTest.Front(new GuideTarget(control.Transform).Screen.Center)?.Object;

    /// <summary>
    /// Down and up each get a frame of their own, so that two presses of the same key in a row
    /// count as two.
    /// </summary>
    static void Press(Key key)
    {
        Keys.Report(key, down: true);
        World.RunFrame(.02);
        Keys.Report(key, down: false);
        World.RunFrame(.02);
    }

    /// <summary>
    /// Does nothing itself. It only gives the wait a guide whose end can be read from Ended.
    /// </summary>
    sealed class Lesson : NoviceBase
    {
        public override IEnumerator MainTask()
        {
            yield break;
        }
    }
}
