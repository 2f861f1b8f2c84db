using Keepfall.ContentBuilder;

namespace Keepfall.Game.Tests;

public sealed class IconTests : WorldTest
{
    public IconTests()
    {
        GameTables.Load();
        Assert.Empty(ProjectContent.Open("imageatlas"));
        Errors.Clear();
    }

    [Fact]
    public void All_that_the_tables_describe_has_a_picture()
    {
        var items = from id in GamePara.toolConfig.Keys where ZResTool.GetToolIcon(id) is null select $"item {id}";
        var ranks = from step in GamePara.duanweiunlocklist where ZResTool.GetRankIcon(step.GetVal("weiwang", 0)) is null select $"rank {step["icon"]}";
        Assert.Empty(items.Concat(ranks));
    }

    [Fact]
    public void Skills_parts_and_places_have_the_right_ones()
    {
        var frame = new SceneObject("frame", new UiRect()).Add(new Image());
        Assert.Same(ZResTool.GetToolIcon(20010), ZResTool.GetToolIcon(2020010, frame));
        Assert.Equal("1", ZResTool.GetRankTag(1)!.Name);
        Assert.Equal(["4", "4", "5", "5", "6", "4"], new[] { 4, 10, 11, 50, 51, 0 }.Select(place => ZResTool.GetRankTag(place)!.Name));
        Assert.Equal("10", ZResTool.GetRankIcon(-1)!.Name);
    }
}
