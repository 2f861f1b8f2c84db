using Keepfall.ContentBuilder;
using Keepfall.Tests;

namespace Keepfall.Content.Tests;

public sealed class HomeScreenTests : WorldTest
{
    public override void Dispose()
    {
        base.Dispose();
        World.Reset();
        Assets.CloseAll();
    }

    [Fact]
    public void The_home_screen_comes_in_and_lives_without_making_garbage()
    {
        Assert.Empty(ProjectContent.Open(_ => { }));
        Scenes.Load("mainScene");
        World.RunFrame(.02);
        var left = World.Find<Canvas>()!.Object.Child("MainWidget/leftLayoutGroup")!.Rect;
        Assert.True(left.AnchoredPosition.X < -50);

        World.RunFor(3);
        Assert.Equal(0, left.AnchoredPosition.X, .01);
        Assert.Empty(Errors);

        var before = GC.GetAllocatedBytesForCurrentThread();
        World.RunFor(1);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
    }
}
