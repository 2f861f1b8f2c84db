/*
 * Checks item icons, layers that scroll at different speeds and an image that is switched along
 * with another, all on one sample page. The tables are loaded before the page opens.
 */
namespace Keepfall.Game.Tests;

public sealed class MoreMotionTests : WidgetPageTest
{
    readonly SceneObject page;

    public MoreMotionTests()
    {
        GameTables.Load();
        page = Open("more-motion");
    }

    [Fact]
    public void An_item_icon_shows_its_count_from_two_on_and_a_frame_only_for_skills() => Assert.Equal(
        [("x12", false), (null, false), ("x3", true)],
        page.FindAllBelow<ItemIcon>().Select(icon => (icon.count.Object.Active ? icon.count.Text : null, icon.quality.Object.Active)));

    [Fact]
    public void Layers_scroll_at_their_own_rates()
    {
        var offsets = page.FindBelow<BackImageMoveControl>()!.allChilds.Select(layer => layer.spriteRenderer.Offset.X).ToArray();
        // The quotient is compared because it stays the same however long the page has been
        // running.
        Assert.Equal(.4, offsets[0] / offsets[1], .001);
    }

    [Fact]
    public void A_bound_image_goes_off_and_on_with_its_leader()
    {
        var follower = page.FindBelow<BoundEnable>()!.self!;
        Click(page, "lamp");
        // The click goes to the leader's switch, and the follower is read from its own component.
        Assert.False(follower.Enabled);
        Click(page, "lamp");
        Assert.True(follower.Enabled);
    }
}
