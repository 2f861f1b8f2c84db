/*
 * Checks castles as ZUITool.CreateCastle builds them, and some of the screens that deal with
 * castles and skills. A layout may come as JSON text or as rows, and text that holds no layout
 * still yields a castle with a base tower. The picture tests look through the camera below the
 * castle's root, while the tag and icon tests call their functions without building anything. The
 * constructor loads the tables and content bundles anew for each test, and a bundle that opens
 * with a non-empty result fails it at once.
 */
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
        foreach (var bundle in new[] { "_modeltexture", "_particaltexture", "_skeletonasset", "fnmodles", "fightroles" })
            Assert.Empty(ProjectContent.Open(bundle));
    }

    [Fact]
    public void Every_part_stands_in_its_cell_and_has_its_level()
    {
        // Single quotes keep the layout readable and become the double ones JSON needs. Block has
        // no level of its own and takes the castle's 9; Gate is listed twice and the first entry,
        // 4, wins. Gate also has no x or y and is placed all the same.
        var root = ZUITool.CreateCastle(0, $"[{{'id':{Block},'x':2,'y':3}},{{'id':{Gate}}}]".Replace('\'', '"'), 9, 1, Ui.ACanvas.Object,
            [new() { ["comid"] = Gate, ["comlv"] = 4 }, new() { ["comid"] = Gate, ["comlv"] = 5 }]);
        var parts = root.Object.FindAllBelow<NCPlugin>();
        Assert.Equal([(Block, 9, new Vector3(55, 146, 0)), (Gate, 4, new Vector3(-155, 26, 0))],
            parts.Select(part => (part.id, part.level, part.Transform.LocalPosition)));
        var tower = root.Object.FindBelow<BaseTower>()!;
        // A level of one digit hides tenLv and puts the other digit near the middle; at 12 both
        // show, and the last 12f is the ones digit's position.
        Assert.Equal((false, tower.numberSprites[9], -.5f), (tower.tenLv.Object.Active, tower.singleLv.Sprite, tower.singleLv.Transform.LocalPosition.X));
        tower.SetGrade(12);
        Assert.Equal((tower.numberSprites[1], tower.numberSprites[2], 12f),
            (tower.tenLv.Sprite, tower.singleLv.Sprite, tower.singleLv.Transform.LocalPosition.X));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Yields the ids of parts without any Visual, so a failure names them; a part with no hidden
    /// entry counts as visible.
    /// </summary>
    [Fact]
    public void Every_part_of_the_shelf_can_be_seen_outside_a_fight() => Assert.Empty(GamePara.castle_parts
        .Where(part => part.Value.GetVal("hidden", 0) == 0 && NCPluginManager.CreatePlugin(part.Key, 0, null, 1).Object.FindBelow<Visual>() is null)
        .Select(part => part.Key));

    /// <summary>
    /// Pixels are size times scale: 800 × .38 = 304 and 700 × .38 = 266. Without a size the picture
    /// is 1024 by 576, whatever the 1.5 says.
    /// </summary>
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
        // A point 632 to the right of the tower and 100 up has to fall into the lower right
        // quarter of the picture, inside its edges.
        var corner = camera.WorldToViewport(tower.Transform.PointToWorld(new(580 + 52, 100, 0)));
        Assert.True(corner is { X: > .5f and < 1, Y: > 0 and < .5f });
    }

    /// <summary>
    /// The left tag goes to the class with more parts: 7000 and 7001 together beat four 7007 by
    /// five to four, and two against two is 均衡. The right tag takes four of one part; three 7007
    /// still give 无特色.
    /// </summary>
    [Theory]
    [InlineData("", "空城", "无特色")]
    [InlineData("7000 7007 7007 7007", "进攻", "无特色")]
    [InlineData("7000 7007 7007 7007 7007", "进攻", "火力全开")]
    [InlineData("7007 7007 7007 7007 7000 7000 7000 7001 7001", "防守", "火力全开")]
    [InlineData("7000 7001 7007 7007 7005", "均衡", "无特色")]
    [InlineData("7103 7103 7103 7103 7103 7000 7000 7000 7000", "", "铜墙铁壁")]
    public void The_share_card_tags_a_castle_by_its_class_and_its_most_used_part(string parts, string left, string right) =>
        Assert.Equal((left, right),
            CastleShare.Tags(parts.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(id => new PlacedPart(int.Parse(id), 0, 0))));

    [Theory]
    [InlineData(false, 6)]
    [InlineData(true, 1.1)]
    public void The_unlock_panel_closes_only_a_second_after_its_appearance(bool skipped, double seconds)
    {
        var panel = Ui.Open<UnlockCastle>()!;
        var closed = 0;
        panel.OnClose += () => closed++;
        panel.Open();
        Wait(.5);
        if (skipped) panel.AnimEnd();
        // Comes too early and has to be dropped rather than kept for later: after the wait the
        // panel is still opaque and OnClose has not been raised.
        panel.Close();
        Wait(seconds);
        Assert.Equal((0, 1f), (closed, panel.context.Alpha));
        // Closing twice in a row must raise OnClose once only.
        panel.Close();
        panel.Close();
        Wait(1);
        Assert.Equal((1, null), (closed, UnlockCastle.current));
        Assert.Empty(Errors);
    }

    [Fact]
    public void An_activitys_icon_counts_the_model_of_every_skill_but_the_first()
    {
        const int Skill = 20055, Model = 12345;
        GamePara.GetSkillConfig(Skill)!["modelid"] = Model;
        // The first skill is found by its own id but not by its model; in second place the model
        // is what counts.
        Assert.True(RecommendItem.IsCarried(Skill, [Skill, 0]));
        Assert.False(RecommendItem.IsCarried(Model, [Skill, 0]));
        Assert.True(RecommendItem.IsCarried(Model, [0, Skill]));
    }

    [Fact]
    public void A_high_castle_is_seen_up_to_its_top()
    {
        List<Hashtable> parts = [new() { ["id"] = Block, ["y"] = 20 }];
        var root = ZUITool.CreateCastle(0, parts, 1, 1, Ui.ACanvas.Object);
        // The highest part must lie in the top tenth of the picture without being cut off.
        var top = root.Object.FindBelow<NCPlugin>()!.Transform.PointToWorld(new(0, 20, 0));
        Assert.InRange(root.Object.FindBelow<Camera>()!.WorldToViewport(top).Y, .9f, 1);
    }
}
