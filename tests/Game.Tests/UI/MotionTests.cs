/*
 * Checks particles with sound, typed and beating texts, pressed buttons and draw orders, none of
 * which go through VEffectController. The class is its own sound output: SoundPlayer reports each
 * voice to Start, which writes to played. That output is static, so Dispose takes it away again
 * after each test.
 */
namespace Keepfall.Game.Tests;

/// <summary>What moves outside of named effects.</summary>
public sealed class MotionTests : UiManagerTest, ISoundOutput
{
    readonly SceneObject view;
    readonly List<string> played = [];

    public MotionTests()
    {
        view = new("view", new UiRect { SizeDelta = new(200, 100) }, Ui.SCanvas.Object);
        SoundPlayer.Output = this;
    }

    public override void Dispose()
    {
        base.Dispose();
        SoundPlayer.Output = null;
    }

    /// <summary>
    /// Notes the time to one decimal only while particles below view are playing, so a sound that
    /// starts without them shows up in the result.
    /// </summary>
    void ISoundOutput.Start(Voice voice) =>
        played.Add(view.FindAllBelow<Particles>().Exists(p => p.Playing) ? Time.UnscaledNow.ToString("0.0") : "without particles");

    void ISoundOutput.Change(Voice voice) { }

    void ISoundOutput.Stop(Voice voice) { }

    [Theory]
    // Lifetime, delay and interval; when it plays and when it is gone.
    [InlineData(1, 0, -1, "0.0", 1)]
    [InlineData(.3f, .5f, -1, "", .3)]
    [InlineData(1, .25f, .3f, "0.3 0.6 0.9", 1)]
    [InlineData(0, 0, 0, "0.0", 2)]
    [InlineData(0, -1, .3f, "", 2)]
    public void An_effect_plays_by_itself_for_its_time_even_while_the_game_stands_still(float lasts, float delay, float interval, string expected, double gone)
    {
        // Scaled time stands still from here on, so anything timed by it would not happen.
        Time.Scale = 0;
        var sparks = new SceneObject("sparks", new UiRect()).Add(new Particles { Unscaled = true, Duration = .01f });
        view.Add<SoundSource>();
        // With a delay of .25 and an interval of .3 it plays at about .25, .55 and .85, noted as
        // 0.3 0.6 0.9; the next would come after its lifetime of 1. A delay longer than the
        // lifetime, or a negative one, means no play. A lifetime of 0 sets no end, so view is
        // still there when the loop stops at 2.
        view.Add(
            new VUIFx { fxDuration = lasts, fxPlayDelay = delay, fxLoopDuration = interval, particleFxTemplate = sparks,
                soundFxClips = [new("pop", 1000, 1, new byte[20])] });
        while (view.IsLive() && Time.UnscaledNow < 2) World.RunFrame(.02);
        Assert.Equal((expected, gone), (string.Join(' ', played), Math.Round(Time.UnscaledNow, 1)));
    }

    [Fact]
    public void A_text_types_itself_and_another_beats()
    {
        var label = new SceneObject("label", new UiRect(), view).Add(new RichText { Text = "old" });
        UITextTool.DOText(label, "0123456789", 1);
        Assert.Equal("", label.Text);
        // Ten characters in a second make 2.6 by now, and the third is shown already.
        World.RunFor(.26);
        Assert.Equal("012", label.Text);
        World.RunFor(.8);
        Assert.Equal("0123456789", label.Text);
        UITextTool.DOText(label, "", 1);
        Assert.Equal("", label.Text);

        UITextTool.Beat(label);
        World.RunFor(.5);
        // Beat works on a copy beside the label, which grows as it fades and is gone after the
        // second wait; the label itself remains.
        var copy = view.Child(1).Get<RichText>()!;
        Assert.Equal((1.5f, .25f), (copy.Transform.LocalScale.X, MathF.Round(copy.Color.A, 3)));
        World.RunFor(.6);
        Assert.Equal(1, view.ChildCount);
    }

    [Fact]
    public void A_pressed_button_shrinks_and_colours_its_text()
    {
        view.Add<Image>();
        // X and Y differ to show which one counts: Y shrinks to 1.4, which is .7 of X, and comes
        // back to 2, not to the 1 it began with.
        view.Transform.LocalScale = new(2, 1, 1);
        var text = new SceneObject("text", new UiRect(), view).Add<Text>();
        view.Add(new UIBtnAnimation { isChangeUI = true, downColor = new(1, 0, 0), upColor = new(0, 1, 0) });
        World.RunFrame(.02);
        Hand.Press(view);
        World.RunFor(.4);
        Assert.Equal((1.4f, new Color(1, 0, 0)), (MathF.Round(view.Transform.LocalScale.Y, 3), text.Color));
        Hand.Release();
        World.RunFor(.1);
        // Pressed again while still growing, the button must shrink to the same 1.4 and not to a
        // share of the size it has just reached.
        Hand.Press(view);
        World.RunFor(.7);
        Assert.Equal(1.4f, view.Transform.LocalScale.Y, .001f);
        Hand.Release();
        World.RunFor(.7);
        Assert.Equal((2, new Color(0, 1, 0)), (MathF.Round(view.Transform.LocalScale.Y, 3), text.Color));
    }

    [Fact]
    public void An_order_goes_to_a_canvas_or_to_all_that_is_visible()
    {
        var image = new SceneObject("image", new UiRect(), view).Add<Image>();
        var depth = view.Add(new UIDepth { order = 7 });
        depth.Work();
        // Working twice must not add a second Canvas.
        depth.Work();
        Assert.Equal((7, 0), (Assert.Single(view.FindAllBelow<Canvas>()).DrawOrder, image.Order));
        // Now the order goes to the image itself, which the canvas had left at 0.
        depth.isUI = false;
        depth.Work();
        Assert.Equal(7, image.Order);
    }
}
