using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class StudioPageTests : ContentTest
{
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
