/*
 * Checks the sprites made from stickers.json and the fonts named in fonts.json, both of which draw
 * on packages. Each case writes its sources into a ContentFolder of its own and looks at the
 * errors of Build or at a sprite of the opened bundle.
 */
namespace Keepfall.Content.Tests;

/// <summary>Icons and fonts that come out of packages.</summary>
public sealed class PackageTests : IDisposable
{
    readonly ContentFolder content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void A_sticker_is_made_for_each_icon_that_exists()
    {
        var file = content.Write("art/skill/stickers.json", """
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

        // Writes the same path again, so the wrong entries are gone before the bundle is opened.
        content.Write("art/skill/stickers.json", "{\"Axe\": {\"icon\": \"battle-axe\", \"color\": \"gold\"}}");
        using var bundle = content.Open("art");
        // The entry is called "Axe", but its sprite is found in lower case.
        var axe = bundle.Load<Sprite>("skill", "axe")!;
        Assert.Equal(new Area(0, -96, 96, 96), axe.Box);
        Assert.InRange(axe.Drawn.Width, 80, 96);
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
