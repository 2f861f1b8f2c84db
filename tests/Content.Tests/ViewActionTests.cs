/*
 * Builds templates that hold statuses and effects, then either plays them in a running world or
 * compares the error the build reports. A status applies its controls to their targets, and one of
 * those controls can start an effect by name, which then runs as the world's time goes on. The
 * tests of mistakes need no world time, since references, names and methods are checked during the
 * build.
 */
using Keepfall.Game;

namespace Keepfall.Content.Tests;

/// <summary>Effects and statuses as templates write them, and what the build says about mistakes in them.</summary>
public sealed class ViewActionTests : WorldTest
{
    readonly ContentFolder content = new();

    public override void Dispose()
    {
        base.Dispose();
        content.Dispose();
    }

    [Fact]
    public void Effects_and_statuses_are_written_where_they_belong_and_each_copy_has_its_own()
    {
        // The first status shows the dot and plays the effect on the view itself. The effect's
        // outer group runs its two parts side by side, while the inner group, which has no
        // runType, runs one after the other: it scales the dot and then switches it off.
        content.Write("ui/test/view.xml", """
            <object name="view" rect="100x100">
              <VStatusController>
                <VStatus name="有红点"><VControlActive target="#dot" val="true"/><VControlEffectPlay target="#view" val="跳"/></VStatus>
                <VStatus name="无红点"><VControlActive target="#dot"/><VControlExec runFun="#view.StopAll"/></VStatus>
              </VStatusController>
              <VEffectController>
                <VEffect name="跳">
                  <VEffectGroup runType="parallel">
                    <VEffectAnchorMoveY target="#dot" endVal="30"/>
                    <VEffectGroup><VEffectScale target="#dot" startVal="1" endVal="2"/><VEffectActive><Item target="#dot"/></VEffectActive></VEffectGroup>
                  </VEffectGroup>
                </VEffect>
              </VEffectController>
              <object name="dot" active="false" rect="10x10"/>
            </object>
            """);
        Assert.Empty(content.Build());
        var view = Assets.Load<Template>("ui", "test", "view").Create();
        // The status is applied to the copy alone, so the original's dot must stay inactive. A
        // reference to #view or #dot that still led to the original would show here.
        var copy = view.Copy();

        copy.Get<VStatusController>()!.Apply("有红点");
        World.RunFor(.9);
        var dot = copy.Child("dot")!;
        Assert.Equal((true, false), (dot.Active, view.Child("dot")!.Active));
        // Both moves take one second at an even pace when no time is given. After .9 seconds the
        // height is .9 of 30, which is 27, and the scale has gone from 1 to 1.9.
        Assert.Equal((27, 1.9f), (dot.Rect.AnchoredPosition.Y, MathF.Round(dot.Transform.LocalScale.X, 2)));
        World.RunFor(.2);
        // At 1.1 seconds the scaling is over and the next step has run. Its Item gives no value,
        // which means inactive.
        Assert.False(dot.Active);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Names given as text, to a method in onClick or to a control, are checked against the
    /// statuses and effects of the target, and case counts: A is not a. A status that sets itself
    /// is refused because applying it would never end.
    /// </summary>
    [Theory]
    [InlineData("<VStatusController><VStatus><VControlActiv/></VStatus></VStatusController>",
        "there is no VControlBase VControlActiv, did you mean VControlActive?")]
    [InlineData("<VStatusController><VStatus><VControlSizeDelta/></VStatus></VStatusController>", "VControlSizeDelta.target refers to nothing")]
    [InlineData("<VEffectController><VEffect name='x'/></VEffectController>", "VEffect.data refers to nothing")]
    [InlineData("<VEffectMoveX/>", "VEffectMoveX.target refers to nothing")]
    [InlineData("<VEffectActive><Item/></VEffectActive>", "Item.target refers to nothing")]
    [InlineData("<VEffectDoFade targetText='#text' targetType='image'/>", "VEffectDoFade has no target of the kind that it says it uses")]
    [InlineData("<Button onClick=\"#looks.Apply('b')\"/>", "looks has no status b, only a")]
    [InlineData("<Button onClick=\"#looks.PlayNoTask('b')\"/>", "looks has no effect b, only a")]
    [InlineData("<VControlEffectPlay target='#looks' val='A'/>", "looks has no effect A, only a")]
    [InlineData("<VStatusController><VStatus name='c'><VControlSetStatus target='#it' status='c'/></VStatus></VStatusController>",
        "status c sets itself again")]
    [InlineData("<VEffectPlaySound target='boom'/>", "there is no sound boom")]
    [InlineData("<VEffectExec go='#text' method='Text.Blink'/>", "Method 'Text.Blink' not found.")]
    [InlineData("<VEffectExec go='#text' method='Txt.Redraw'/>", "类型错误:Txt")]
    [InlineData("<VEffectWaitExec go='#text' method='Image.TakeSpriteSize'/>", "component不存在:Image.TakeSpriteSize")]
    public void Mistakes_are_found_when_content_is_built(string element, string message)
    {
        var file = content.Write("ui/test/it.xml", $"""
            <object name="it" rect="100x100">
              {element}
              <object name="text" rect="10x10"><Text/></object>
              <object name="looks"><VStatusController><VStatus name="a"/></VStatusController><VEffectController><VEffect name="a"><VEffectWaitTime/></VEffect></VEffectController></object>
            </object>
            """);
        var error = Assert.Single(content.Build());
        Assert.Equal((file, 2), (error.File, error.Line));
        Assert.StartsWith(message, error.Message);
    }
}
