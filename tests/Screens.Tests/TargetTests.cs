/*
 * Tests how a script's target text is resolved to a point on the screen, and how the screen's
 * contents are listed for scripts. The constructor lays out buttons that are free, partly covered,
 * hidden, disabled, transparent or clipped, and every button notes its clicks in one list. The
 * shop's middle is at 667,375, so a button 200 to its left is at 467,375.
 */
using System.Numerics;
using Keepfall.Driving;

namespace Keepfall.Screens.Tests;

/// <summary>How scripts find things on the screen.</summary>
public sealed class TargetTests : UiTest
{
    readonly List<string> clicked = [];

    public TargetTests()
    {
        var shop = Make("shop", 1200, 600);
        Button("buy", Make("first", 100, 100, shop, new(-400, 0)), "100");
        Button("buy", Make("second", 100, 100, shop, new(-200, 0)), "1000");
        Button("half", shop, "半", new(0, 0));
        // Spans -60 to 20 over a button that spans -50 to 50: its middle is covered, but a strip
        // at the right stays free to click.
        Make("lid", 80, 120, shop, new(-20, 0)).Add<Image>();
        Button("under", shop, "下", new(200, 0));
        Make("cover", 120, 120, shop, new(200, 0)).Add<Image>();
        Button("off", shop, "关", new(400, 0)).Interactable = false;
        Button("faded", shop, "淡", new(0, 200)).Object.Add(new CanvasGroup { Alpha = 0 });
        var list = Make("list", 100, 100, shop, new(0, -200));
        list.Add<RectMask>();
        // At 200, far outside the list's mask, which reaches only 50 to each side.
        Button("scrolled", list, "外", new(200, 0));
        World.RunFrame(.02);
    }

    /// <summary>
    /// Names may use * and leave out levels of the path, [2] counts from one, and quotes match the
    /// whole label: 1000 isn't found by 100.
    /// </summary>
    [Theory]
    [InlineData("buy", "first/buy")]
    [InlineData("buy[2]", "second/buy")]
    [InlineData("shop/second/buy", "second/buy")]
    [InlineData("canvas/second/b*", "second/buy")]
    [InlineData("\"1000\"", "second/buy")]
    [InlineData("second/\"10*\"", "second/buy")]
    [InlineData("half", "shop/half")]
    [InlineData("@467,375", "second/buy")]
    public void A_click_goes_to_what_is_named(string target, string button)
    {
        Hand.Click(Target.Parse(target).Reach(new Sight())!.Value);
        Assert.Equal([button], clicked);
    }

    /// <summary>
    /// Being shown and being reachable differ: a covered or disabled button counts as shown, yet
    /// has no point to click.
    /// </summary>
    [Theory]
    [InlineData("under", true)]
    [InlineData("\"下\"", true)]
    [InlineData("off", true)]
    [InlineData("faded", false)]
    [InlineData("scrolled", false)]
    [InlineData("\"10\"", false)]
    [InlineData("first/\"1000\"", false)]
    public void What_is_covered_disabled_or_unseen_can_not_be_clicked(string target, bool shown) =>
        Assert.Equal((shown, null), (Target.Parse(target).IsShown(new Sight()), Target.Parse(target).Reach(new Sight())));

    /// <summary>
    /// The first two lines are skipped and the padding between columns is squeezed. Half covered is
    /// still listed, at its middle.
    /// </summary>
    [Fact]
    public void The_list_names_what_can_be_reached_so_that_a_script_finds_it() => Assert.Equal(
        ["button first/buy @267,375 \"100\"", "button second/buy @467,375 \"1000\"", "button half @667,375 \"半\"", "disabled off @1067,375 \"关\""],
        ScreenList.Of(new Sight()).Split('\n').Skip(2).Select(line => string.Join(' ', line.Split(' ', StringSplitOptions.RemoveEmptyEntries))));

    Button Button(string name, SceneObject parent, string label, Vector2 at = default)
    {
        var made = Make(name, 100, 100, parent, at);
        made.Add<Image>();
        // The label lets touches through, so that they land on the button's image.
        Make("label", 100, 40, made).Add(new Text { Text = label, Touchable = false });
        var button = made.Add<Button>();
        button.Clicked += () => clicked.Add($"{parent.Name}/{name}");
        return button;
    }
}
