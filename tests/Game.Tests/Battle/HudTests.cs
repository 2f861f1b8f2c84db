/*
 * Checks two screen controls through simulated touches and frames: the move pad and a status bar
 * whose values can be replaced. Results are read after the press or the frame that makes the
 * control update itself.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class HudTests : UiTest
{
    /// <summary>
    /// The knob follows the finger up to 90 from the middle. A steep push such as (10, 50) is a
    /// jump without a sideways status, (-30, 40) gives both, and straight down reports status 1.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 90, 0, 1, 0)]
    [InlineData(10, 50, 10, 50, 0, 1)]
    [InlineData(-30, 40, -30, 40, -1, 1)]
    [InlineData(0, -20, 0, -20, 1, 0)]
    public void The_move_pad_tells_where_it_is_pushed(float x, float y, float knobX, float knobY, int status, int jump)
    {
        var pad = Make("pad", 200, 200);
        pad.Add<TouchArea>();
        var knob = Make("knob", 60, 60, pad).Rect;
        var control = pad.Add(new NewControl { clickStage = knob });

        Hand.Press(PointerScript.PlaceOf(pad, new(x, y)));
        Assert.Equal((status, jump, true), (control.status, control.jump, control.isControl));
        Assert.Equal(0, Vector2.Distance(new(knobX, knobY), knob.AnchoredPosition), .1);
        Hand.Release();
        Assert.Equal((0, 0, false, Vector2.Zero), (control.status, control.jump, control.isControl, knob.AnchoredPosition));
    }

    [Fact]
    public void A_bar_shows_what_the_highest_layer_puts_in_its_place()
    {
        var slider = Make("bar", 100, 10).Add<Slider>();
        var bar = slider.Object.Add(new NFDefaultSliderUI { slider = slider, alphaGroup = slider.Object.Add<CanvasGroup>() });
        bar.SetMaxFunc(() => 10);
        bar.SetCurrentFunc(() => 4);
        Assert.False(bar.Visable);
        bar.SetVisable(null);
        bar.Init(null);
        World.RunFrame(.02);
        Assert.Equal((.4f, 1f), (slider.Value, bar.alphaGroup.Alpha));

        Assert.True(bar.AddReplace(5, () => 2, () => 1));
        // Each layer holds one replacement, so a second for layer 5 is refused and the first
        // stays.
        Assert.False(bar.AddReplace(5, () => 3, () => 1));
        Assert.True(bar.AddReplace(10, () => 8, () => 1));
        Assert.Equal(8, bar.GetReplaceMaxValueFunc!());
        Assert.True(bar.RemoveReplace(10));
        // Removing layer 10 uncovers layer 5 with its maximum of 2.
        Assert.Equal(2, bar.GetReplaceMaxValueFunc!());
        Assert.True(bar.RemoveReplace(5));
        Assert.False(bar.RemoveReplace(5) || bar.replaceState);

        bar.SubjectHidden = true;
        World.RunFrame(.02);
        Assert.Equal(0, bar.alphaGroup.Alpha);
    }
}
