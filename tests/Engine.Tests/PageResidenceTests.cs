/*
 * Checks when PageResidence lets go of texture pages: at a change of scene, over the budget for
 * unused pages, and at the limit of picture memory. The callback given in the constructor collects
 * the names in the order of release, and the list grows over a whole test. Draw plays the part of
 * the renderer by reporting pages and ending frames.
 */
namespace Keepfall.Tests;

public class PageResidenceTests
{
    readonly List<string> released = [];
    readonly PageResidence pages;

    public PageResidenceTests() => pages = new(page => released.Add(page.Name));

    [Fact]
    public void A_new_scene_releases_what_it_does_not_draw_unless_it_was_preloaded_for_it()
    {
        Texture shared = Page("shared"), old = Page("old");
        pages.Keep(Page("preloaded"));
        Draw(shared, old);
        Assert.Empty(released);

        pages.BeginScene();
        Draw(shared);
        Assert.Equal(["old"], released);

        // Keep protects a page for one new scene only. Not drawn in that one, the page goes in the
        // next.
        pages.BeginScene();
        Draw(shared);
        Assert.Equal(["old", "preloaded"], released);
    }

    [Fact]
    public void Over_the_budget_the_longest_unused_goes_but_not_a_preloaded_one()
    {
        var preloaded = Page("preloaded");
        pages.Keep(preloaded);
        Draw(preloaded);
        var fitting = PageResidence.SpareBytes / (512 * 512 * 4);
        // A page takes 1 MiB. Of fitting + 3 pages two are released, which leaves the last one
        // drawn and as many unused ones as fit; the preloaded page takes none of that room.
        for (var i = 0; i < fitting + 3; i++) Draw(Page($"{i}"));
        Assert.Equal(["0", "1"], released);
    }

    [Fact]
    public void Pages_have_room_up_to_their_limit_and_again_when_others_are_released()
    {
        Device.PictureMemory = 512 << 20;
        var large = Enumerable.Range(0, 100).Select(static name => new CameraTexture($"{name}", 4096, 4096)).TakeWhile(Load).ToArray();
        // A page takes 4096 * 4096 * 4 bytes = 64 MiB. Eight would fill the 512 MiB, but the
        // seventh is already refused.
        Assert.Equal(6, large.Length);
        pages.BeginScene();
        Draw(large[0]);
        Assert.True(Load(large[1]));

        bool Load(Texture page)
        {
            if (!pages.HasRoomFor(page)) return false;
            pages.Drawn(page);
            return true;
        }
    }

    static CameraTexture Page(string name) => new(name, 512, 512);

    void Draw(params Texture[] shown)
    {
        // One frame more than the grace, so that pages left out are old enough to be released.
        for (var frame = 0; frame <= PageResidence.GraceFrames; frame++)
        {
            foreach (var page in shown) pages.Drawn(page);
            pages.EndFrame();
        }
    }
}
