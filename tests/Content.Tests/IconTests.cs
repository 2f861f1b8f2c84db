/*
 * Builds small content folders and checks what icons.json and fonts.json turn into: sprites for
 * right entries, errors with a file and a line for wrong ones. A test writes its sources into its
 * own ContentFolder, then calls Build to read the errors or Open to load sprites from the bundle.
 * xUnit makes a new instance for each case, so the cases share no files.
 */
namespace Keepfall.Content.Tests;

/// <summary>Icons, and fonts out of packages.</summary>
public sealed class IconTests : IDisposable
{
    readonly ContentFolder content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void A_sticker_is_made_for_each_icon_that_exists()
    {
        var file = content.Write("art/skill/icons.json", """
            {
              "Axe": {"icon": "battle-axe", "color": "gold"},
              "b": {"icon": "battle-ax", "color": "gold"},
              "c": {"icon": "battle-axe", "color": "golden"}
            }
            """);
        var errors = content.Build().OrderBy(e => e.Line).Select(e => e.ToString()).ToArray();
        Assert.Equal(2, errors.Length);
        Assert.StartsWith($"{file}(3): error: the set has no icon \"battle-ax\"", errors[0]);
        Assert.StartsWith($"{file}(4): error: there is no colour \"golden\"", errors[1]);

        content.Write("art/skill/icons.json", "{\"Axe\": {\"icon\": \"battle-axe\", \"color\": \"gold\"}}");
        using var bundle = content.Open("art");
        var axe = bundle.Load<Sprite>("skill", "axe")!;
        Assert.Equal(new Area(0, -96, 96, 96), axe.Box);
        Assert.InRange(axe.Drawn.Width, 80, 96);
    }

    [Fact]
    public void An_icon_can_show_a_drawing_of_another_bundle_and_have_more_names()
    {
        content.WriteSvg("parts/blue/p.svg", "<g id=\"gate\" data-box=\"0 -100 50 100\"><rect y=\"-100\" width=\"50\" height=\"100\" fill=\"#ff0000\"/></g>");
        content.Write("art/tool/icons.json", "{\"gate\": {\"drawing\": \"parts/blue/p.svg#gate\"}, \"7\": \"gate\"}");
        // The star gives this folder both names of tool, "gate" and "7", where "7" is itself
        // another name of "gate".
        content.Write("art/small/icons.json", "{\"*\": \"tool/*\"}");
        using (var bundle = content.Open("art"))
        {
            var gate = bundle.Load<Sprite>("tool", "gate")!;
            Assert.InRange(gate.Drawn.Height, 90, 92);
            // The drawing is 50 by 100, so a height of 90 to 92 goes with about half that width.
            Assert.InRange(gate.Drawn.Width, 45, 47);
            // Equal X and Y show that the other names point at the same pixels and take no further
            // room.
            foreach (var other in new[] { bundle.Load<Sprite>("small", "gate")!, bundle.Load<Sprite>("small", "7")! })
                Assert.Equal((gate.X, gate.Y, gate.Drawn), (other.X, other.Y, other.Drawn));
        }

        // With the group gone, the icon and the names that lead to it must still give one error,
        // not one for each name.
        content.WriteSvg("parts/blue/p.svg", "<g id=\"door\" data-box=\"0 0 9 9\"/>");
        Assert.Contains("p.svg has no group gate", Assert.Single(content.Build()).Message);
    }

    [Theory]
    [InlineData("no-version", "is no package with its version")]
    [InlineData("../folder@1.0.0", "is no package with its version")]
    [InlineData("@expo-google-fonts/zcool-kuaile@0.4.2", "has no file a.ttf")]
    public void A_font_that_cannot_be_had_is_reported(string package, string message)
    {
        content.Write("art/fonts/fonts.json", $"{{\n\"title\": {{\"package\": \"{package}\", \"file\": \"a.ttf\"}}}}");
        var error = Assert.Single(content.Build());
        Assert.Equal(2, error.Line);
        Assert.Contains(message, error.Message);
    }
}
