/*
 * Checks that a text with pictures from a web address has no width until they have loaded, using a
 * local server that hands out a file from the test's folder.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class WebPictureTests : LaunchTest
{
    [Fact]
    public void A_picture_from_the_web_takes_its_place_when_it_has_come()
    {
        using var peers = new LocalServer.LocalPeers(new(Folder, "key"));
        // 1 x 1
        Files.Keep(Path.Combine(Folder, "store", "banner.png"),
            Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg=="));
        // The picture is used twice, 60 wide each, so the text ends at 120; the one that doesn't
        // exist adds nothing.
        var tag = $"<image=url:{peers.StoreAddress}/banner.png width=60/>";
        var text = new SceneObject("text", new UiRect()).Add(
            new HyperlinkText { Text = $"{tag}{tag}<image=url:{peers.StoreAddress}/nothing.png width=60/>", Size = 20 });
        Assert.Equal(0, text.PreferredSize.X);
        Until(() => text.PreferredSize is { X: 120, Y: > 60 });
    }
}
