/*
 * Builds a screen from text, creates it from the template and copies the result, then works the
 * copy with the pointer. The copy's buttons, slider and list must act on parts inside the copy and
 * leave the first screen untouched.
 */
using System.Numerics;

namespace Keepfall.Content.Tests;

public sealed class ControlTemplateTests : UiTest
{
    readonly ContentFolder content = new();

    public override void Dispose()
    {
        base.Dispose();
        content.Dispose();
    }

    [Fact]
    public void Controls_find_their_parts_and_work_in_copies()
    {
        content.Write("ui/test/screen.xml", """
            <object name="screen" rect="center 600x400">
              <object name="list" rect="top 600x200">
                <Image color="#ffffff10"/><RectMask/><ScrollView horizontal="false"/>
                <object name="content" pivot="top" rect="top *x10">
                  <ColumnLayout spacing="10" align="top"/><SizeFitter fitWidth="false"/>
                  <object name="row" rect="300x90"><Image/><Button onClick="#volume.Value(7)"/></object>
                  <object name="row2" rect="300x90"><Image/><PointerCalls><calls><PointerCall on="down" do="#volume.Value(2)"/></calls></PointerCalls></object>
                  <object name="row3" rect="300x90"/>
                </object>
              </object>
              <object name="volume" rect="bottom 200x40">
                <Image/><Slider max="10" value="4"/>
                <object name="bar" rect="fill"><Image/></object>
                <object name="handle" rect="20x20"><Image/></object>
              </object>
              <object name="title" rect="top 200x40"><RichText text="a&lt;color=red&gt;b" align="top-left" outline="#1b1e46" overflow="dots"/></object>
            </object>
            """);
        Assert.Empty(content.Build());
        Assets.OpenAll(content.Output);
        var template = Assets.Load<Template>("ui", "test", "screen");
        var screen = template.Create(Canvas.Object);
        var copy = screen.Copy(Canvas.Object);
        // Switched off so that it can't catch the pointer in place of the copy; its slider can
        // still be read.
        screen.Active = false;
        World.RunFrame(.02);

        // Three rows of 90 and two gaps of 10 make 290; the fitter has grown the content from its
        // written height of 10.
        Assert.Equal(290, copy.Child("list/content")!.Rect.Size.Y);
        var slider = copy.Child("volume")!.Get<Slider>()!;
        Assert.Equal(4, slider.Value);
        Hand.Click(copy.Child("list/content/row")!);
        Assert.Equal((7, 4), (slider.Value, screen.Child("volume")!.Get<Slider>()!.Value));
        // The bar fills 7/10 of the slider's 200 width.
        Assert.Equal(140, copy.Child("volume/bar")!.Rect.Size.X, .1f);
        // The row acts on the press itself, but the same press must still be able to drag the
        // list. With 290 of content in a height of 200 there are 90 to scroll, so the 50 below are
        // followed in full.
        Hand.Press(copy.Child("list/content/row2")!);
        Assert.Equal(2, slider.Value);
        Hand.MoveTo(Pointer.Position + new Vector2(0, 50));
        Assert.Equal(50, copy.Child("list/content")!.Rect.AnchoredPosition.Y, 1f);
        Assert.Empty(Errors);
    }
}
