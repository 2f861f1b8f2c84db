/*
 * Checks how groups of an SVG file become sprites packed on atlas pages. Tests write groups into a
 * ContentFolder, open the bundle and compare the sprites' boxes and single pixels, which the two
 * Pixel helpers read from the page. Boxes are in units of the drawing with y turned upwards, while
 * Width, Height and pixel positions count pixels, two to a unit. The last test checks the errors
 * for wrong groups.
 */
using System.Numerics;

namespace Keepfall.Content.Tests;

public sealed class SvgTests : IDisposable
{
    readonly ContentFolder content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void A_group_becomes_a_sprite_cut_from_its_own_origin()
    {
        content.WriteSvg("art/ui/a.svg", """
            <g id="Panel" transform="translate(300 70)" data-box="-4 -2 20 10" data-slice="4 2 4 2" data-pad="1 2 3 4"><rect x="-4" y="-2" width="20" height="10" fill="#ff0000" opacity=".5"/></g>
            <g id="dot" data-box="0 0 100 100"><rect x="40" y="50" width="10" height="5" fill="#00ff00"/></g>
            """);
        using var bundle = content.Open("art");

        var panel = bundle.Load<Sprite>("ui", "panel")!;
        // The box reaches from y -2 to 8 in the file; turned over, it begins at -8.
        Assert.Equal((new Area(-4, -8, 20, 10), new Edges(4, 2, 4, 2), new Edges(1, 2, 3, 4)), (panel.Box, panel.Slice, panel.Pad));
        Assert.Equal((panel.Box, 40, 20), (panel.Drawn, panel.Width, panel.Height));
        Assert.Equal(new Vector2(300, -70), panel.Place);
        // Half opaque red is 128 and not 255, because colours are stored multiplied by their
        // alpha.
        Assert.Equal([128, 0, 0, 128], Pixel(panel, 0, 0));
        // This lies outside the 40 by 20 pixels: the colour of the edge goes on for two pixels, so
        // that filtering at the border doesn't mix in something else.
        Assert.Equal([128, 0, 0, 128], Pixel(panel, -2, 21));

        // Only what is visible takes room, with an empty rim of one pixel.
        var dot = bundle.Load<Sprite>("ui", "dot")!;
        // The rectangle covers x 40 to 50 and, turned over, y -55 to -50. A rim of one pixel is
        // half a unit on each side, which gives 11 by 6.
        Assert.Equal(new Area(39.5f, -55.5f, 11, 6), dot.Drawn);
        Assert.Equal([0, 0, 0, 0], Pixel(dot, 0, 0));
        Assert.Equal([0, 255, 0, 255], Pixel(dot, 1, 1));
        // Names differ in case here, yet lead to the same object.
        Assert.Same(panel, bundle.Load<Sprite>("ui", "Panel"));
    }

    [Fact]
    public void Sprites_share_pages_without_touching_and_every_page_has_a_white_spot()
    {
        // Each group has its own blue, from 101 to 160, so a pixel of a neighbour would show. The
        // large rectangle reaches past the box and must be cut off there.
        var groups = Enumerable.Range(1, 60).Select(i => $"<g id=\"s{i}\" data-box=\"0 0 {30 + i} {125 - i}\"><rect width=\"900\" height=\"900\" fill=\"#0000{i + 100:x2}\"/><rect x=\"20\" y=\"20\" width=\"2\" height=\"2\"/></g>");
        content.WriteSvg("art/ui/a.svg", string.Concat(groups) + "<g id=\"wide\" data-box=\"0 0 1200 20\"><rect width=\"1200\" height=\"20\"/></g>");
        using var bundle = content.Open("art");

        Assert.InRange(bundle.Pages.Count, 2, 30);
        // The limit is on the area, not the sides: the wide group alone needs 2400 pixels across.
        Assert.All(bundle.Pages, page => Assert.InRange(page.Width * page.Height, 1, 2 * 256 * 256));
        Assert.All(bundle.Pages, page => Assert.Equal([255, 255, 255, 255], Pixel(page, AtlasPage.WhiteX, AtlasPage.WhiteY)));
        for (var i = 1; i <= 60; i++)
        {
            var sprite = bundle.Load<Sprite>("ui", $"s{i}")!;
            byte[] color = [0, 0, (byte)(i + 100), 255];
            // Two pixels beyond opposite corners, and the middle. Had a neighbour been packed too
            // near, its blue would be found at a corner.
            Assert.All(new[] { (-2, -2), (sprite.Width + 1, sprite.Height + 1), (sprite.Width / 2, sprite.Height / 2) },
                at => Assert.Equal(color, Pixel(sprite, at.Item1, at.Item2)));
        }
    }

    [Theory]
    [InlineData("<g id=\"a\"/>", "a has no data-box")]
    [InlineData("<g data-box=\"0 0 9 9\"/>", "needs an id")]
    [InlineData("<g id=\"a\" data-box=\"0 0 9\"/>", "must have 4 number(s)")]
    [InlineData("<g id=\"a\" data-box=\"0 0 9 x\"/>", "must have 4 number(s)")]
    [InlineData("<g id=\"a\" data-box=\"0 0 0 9\"/>", "data-box is empty")]
    [InlineData("<g id=\"a\" data-box=\"0 0 9 9\" data-slice=\"5 0 5 0\"/>", "data-slice is larger")]
    [InlineData("<g id=\"a\" data-box=\"0 0 9 9\" transform=\"scale(2)\"/>", "must be one translate")]
    [InlineData("<g id=\"a\" data-box=\"0 0 9 9\"/><g id=\"A\" data-box=\"0 0 9 9\"/>", "ui/a is there already")]
    [InlineData("<g id=\"a\" data-box=\"0 0 9 9\"></svg>", "does not match")]
    public void Mistakes_are_reported_with_their_line(string groups, string message)
    {
        var file = content.WriteSvg("art/ui/a.svg", groups);
        var error = Assert.Single(content.Build());
        Assert.Equal((file, 2), (error.File, error.Line));
        Assert.Contains(message, error.Message);
    }

    /// <summary>
    /// Counted from the sprite's corner on its page; x and y may be negative or past its size to
    /// look at the surroundings.
    /// </summary>
    static byte[] Pixel(Sprite sprite, int x, int y) => Pixel((AtlasPage)sprite.Texture, sprite.X + x, sprite.Y + y);

    /// <summary>
    /// Pixels lie row by row with four bytes each, red first. On a page 256 wide, the pixel (3, 2)
    /// starts at byte (2 * 256 + 3) * 4 = 2060.
    /// </summary>
    static byte[] Pixel(AtlasPage page, int x, int y) => page.ReadPixels().AsSpan((y * page.Width + x) * 4, 4).ToArray();
}
