using System.Collections;
using System.Numerics;
using Keepfall.ContentBuilder;

namespace Keepfall.Game.Tests;

public sealed class CastleViewTests : UiManagerTest
{
    const int Block = 7000, Gate = 7009;

    public CastleViewTests()
    {
        GameTables.Load();
        foreach (var bundle in new[] { "_modeltexture", "_particaltexture", "_skeletonasset", "fnmodles" }) Assert.Empty(ProjectContent.Open(bundle));
    }

    [Fact]
    public void Every_part_stands_in_its_cell_and_has_its_level()
    {
        var root = ZUITool.CreateCastle(0, $"[{{'id':{Block},'x':2,'y':3}},{{'id':{Gate}}}]".Replace('\'', '"'), 9, 1, Ui.ACanvas.Object,
            [new() { ["comid"] = Gate, ["comlv"] = 4 }, new() { ["comid"] = Gate, ["comlv"] = 5 }]);
        var parts = root.Object.FindAllBelow<NCPlugin>();
        Assert.Equal([(Block, 9, new Vector3(55, 146, 0)), (Gate, 4, new Vector3(-155, 26, 0))], parts.Select(part => (part.id, part.level, part.Transform.LocalPosition)));
        var tower = root.Object.FindBelow<BaseTower>()!;
        Assert.Equal((false, tower.numberSprites[9], -.5f), (tower.tenLv.Object.Active, tower.singleLv.Sprite, tower.singleLv.Transform.LocalPosition.X));
        tower.SetGrade(12);
        Assert.Equal((tower.numberSprites[1], tower.numberSprites[2], 12f), (tower.tenLv.Sprite, tower.singleLv.Sprite, tower.singleLv.Transform.LocalPosition.X));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(.38f, 800, 700, 304, 266)]
    [InlineData(1.5f, 0, 0, 1024, 576)]
    public void The_picture_has_as_many_pixels_as_it_needs(float scale, float width, float height, int pixels, int lines)
    {
        var root = ZUITool.CreateCastle(0, "no layout", 1, scale, Ui.ACanvas.Object, size: width > 0 ? new(width, height) : null);
        var camera = root.Object.FindBelow<Camera>()!;
        Assert.Equal((pixels, lines), (camera.Target!.Width, camera.Target.Height));
        // It alone sees the castle, all of it.
        var tower = root.Object.FindBelow<BaseTower>()!;
        Assert.Equal([camera], Camera.All.Where(other => (other.Mask & Layers.Mask(tower.Object.Layer)) != 0));
        var corner = camera.WorldToViewport(tower.Transform.PointToWorld(new(580 + 52, 100, 0)));
        Assert.True(corner is { X: > .5f and < 1, Y: > 0 and < .5f });
    }

    [Fact]
    public void A_high_castle_is_seen_up_to_its_top()
    {
        List<Hashtable> parts = [new() { ["id"] = Block, ["y"] = 20 }];
        var root = ZUITool.CreateCastle(0, parts, 1, 1, Ui.ACanvas.Object);
        var top = root.Object.FindBelow<NCPlugin>()!.Transform.PointToWorld(new(0, 20, 0));
        Assert.InRange(root.Object.FindBelow<Camera>()!.WorldToViewport(top).Y, .9f, 1);
    }
}
