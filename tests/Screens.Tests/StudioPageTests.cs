/*
 * Opens the screens and sample pages of the ui bundle one after another and lets each run for a
 * second, so that a template which can't start by itself shows up as a logged error.
 */
using Keepfall.Game;
using Keepfall.Studio;

namespace Keepfall.Screens.Tests;

public sealed class StudioPageTests : ContentTest
{
    [Fact]
    public void Every_screen_opens_in_the_studio_as_if_somebody_were_logged_in()
    {
        var canvas = ZUITool.Create().ACanvas.Object;
        // The list is completed before the loop, so nothing that a screen loads can disturb the
        // enumeration.
        foreach (var (folder, name) in Assets.Opened.Single(bundle => bundle.Name == "ui").AllOf(AssetKind.Template).Where(asset => asset.Folder == "zwidget")
            .ToList())
        {
            var room = new SceneObject("room", new UiRect { SizeDelta = canvas.Rect.Size }, canvas);
            new TemplatePage().Show(Assets.Find("ui", folder, name)!, "", new SceneObject("stage", new UiRect(), room));
            World.RunFor(1);
            // Removed before the errors are checked, so that errors from tearing a screen down
            // count as well, and under its own name.
            room.DestroyNow();
            Assert.True(Errors.Count == 0, $"{name}: {string.Join('\n', Errors)}");
        }
    }

    /// <summary>
    /// Unlike the screens above, the samples are created straight on the canvas, without a
    /// TemplatePage around them.
    /// </summary>
    [Fact]
    public void Every_page_of_the_studio_opens_and_runs()
    {
        var manager = ZUITool.Create();
        foreach (var (_, name) in Assets.Opened.Single(bundle => bundle.Name == "ui").AllOf(AssetKind.Template)
            .Where(asset => asset.Folder == "samples").ToList())
        {
            var page = Assets.Load<Template>("ui", "samples", name).Create(manager.ACanvas.Object);
            World.RunFor(1);
            page.DestroyNow();
            Assert.True(Errors.Count == 0, $"{name}: {string.Join('\n', Errors)}");
        }
    }
}
