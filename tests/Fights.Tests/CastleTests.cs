/*
 * Builds small castles from strings of "id@x,y" placements, breaks or adds parts while a fight
 * runs, and checks where the rest ends up. A typical test starts a fight, finds a part by its
 * cell, breaks it and plays on for some seconds, because parts need time to fall before the result
 * can be read. Standing turns the castle's current JSON back into the input notation, so that
 * outcomes compare as strings. The constructor puts two extra rows into static part tables and
 * Dispose takes them out again, so the two must name the same ids.
 */
using System.Collections;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class CastleTests : FightTest
{
    /// <summary>
    /// World height of one row of cells, the unit in which falls are measured: a drop of two rows
    /// moves a part by 2 * RowHeight.
    /// </summary>
    const float RowHeight = 1.0204082f / NFMap.CastleSize;

    /// <summary>A shelf that leans on the wall to its right, as no part of the tables does, and an extension.</summary>
    const int Shelf = 9001, Extension = 9002;

    /// <summary>
    /// Each chained assignment puts one and the same row object into GamePara.castle_parts and into
    /// the small table given to InitConfig, so lookups through either agree.
    /// </summary>
    public CastleTests() => NFCastleItemConfig.InitConfig(new()
    {
        [Shelf] = GamePara.castle_parts[Shelf] = Row(Shelf, "YP_Stage402", "0,0,4", type: 2, follow: 1),
        [Extension] = GamePara.castle_parts[Extension] = Row(Extension, "YP_02570", "0,0,6", type: 4, follow: 0),
    });

    public override void Dispose()
    {
        // Both rows have to be gone before InitConfig runs, as it is handed the whole table and
        // would otherwise read them in again.
        GamePara.castle_parts.Remove(Shelf);
        GamePara.castle_parts.Remove(Extension);
        NFCastleItemConfig.InitConfig(GamePara.castle_parts);
        base.Dispose();
    }

    /// <summary>
    /// Each case gives the castle, the cell of the part to break, and what must remain. In the
    /// first, 7013 is two rows high: once 7000 at row 0 is gone it drops from row 1 to row 0, and
    /// 7007 above it drops from row 3 to row 2.
    /// </summary>
    [Theory]
    [InlineData("7000@5,0 7013@5,1 7007@5,3", 5, 0, "7013@5,0 7007@5,2")] // a column closes up
    [InlineData("7013@2,2 7000@2,4", 2, 2, "7000@2,2")] // the base carries
    [InlineData("7000@5,0 7000@6,0 7014@5,1", 5, 0, "7014@5,1 7000@6,0")] // one foot is enough
    [InlineData("7013@5,0 7000@6,0 7014@5,2", 5, 0, "7014@5,1 7000@6,0")] // a wide part stops at the first thing below it
    [InlineData("7000@5,0 7033@5,1 7000@5,2", 5, 0, "7033@5,1 7000@5,2")] // ice floats and carries
    [InlineData("7000@5,0 7013@5,1 7109@5,1", 5, 0, "7013@5,0 7109@5,0")] // a plug-in falls with its wall
    [InlineData("7013@5,0 7109@5,0 7000@5,2", 5, 0, "7000@5,0")] // and breaks with it
    public void Parts_fall_until_something_carries_them(string built, int x, int y, string left)
    {
        Start(right: new(Castle: Castle(built)));
        Break(PartAt(RightCastle, x, y)!);
        Play(2);

        Assert.Equal(left, Standing(RightCastle));
        // Standing reads only the grid, so this also checks that the scene objects have arrived at
        // the centres of their new cells.
        Assert.All(RightCastle.Pages.Where(page => page.pageUnitInfo is not null),
            page => Assert.Equal(RightCastle.LocalCentreOf(page.x, page.y), page.parentTrans!.LocalPosition));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_side_part_falls_with_its_wall_breaks_on_a_wall_and_goes_with_its_own()
    {
        // Column 6 carries two shelves in column 5. Breaking the wall at 6,0 lowers everything
        // above it by two rows: the lower shelf would land on 5,0, where 7000 stands, and breaks,
        // while the upper one moves from 5,4 to 5,2 with the wall it leans on, now at 6,1.
        Start(right: new(Castle: Castle($"7000@5,0 7013@6,0 7000@6,2 7013@6,3 {Shelf}@5,2 {Shelf}@5,4")));
        var (lower, upper) = (PartAt(RightCastle, 5, 2)!.GetInfo()!, PartAt(RightCastle, 5, 4)!.GetInfo()!);
        Play(1);
        // Nothing has been broken yet, so the shelf must hold by its side alone; the cell below
        // it, 5,1, is empty.
        Assert.Same(lower, RightCastle.PageAt(5, 2)!.pageUnitInfo);

        Break(PartAt(RightCastle, 6, 0)!);
        Play(2);
        Assert.True(lower.destroyed);
        Assert.Same(upper, RightCastle.PageAt(5, 2)?.pageUnitInfo);

        Break(PartAt(RightCastle, 6, 1)!);
        Play(1);
        Assert.True(upper.destroyed);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_hero_comes_down_with_the_part_under_him()
    {
        Start(new(Castle: Castle("7013@3,2 7013@3,4")));
        Play(2);
        var stood = Left.Transform.Position.Y;
        // The hero has to stand on the upper part first, otherwise his drop would say nothing
        // about being carried by it.
        Assert.Same(PartAt(LeftCastle, 3, 4), Left.trans!.stage);

        Break(PartAt(LeftCastle, 3, 2)!);
        Play(2);
        Assert.Equal(stood - 2 * RowHeight, Left.Transform.Position.Y, .02);
    }

    [Fact]
    public void A_fall_takes_the_same_steps_at_any_frame_rate()
    {
        // The lists are compared exactly, so frames of .04 and .007 seconds must yield the same
        // height at each of the 30 steps.
        Assert.Equal(Trace(.04), Trace(.007));

        static List<float> Trace(double frame)
        {
            Start(right: new(Castle: Castle("7019@5,0 7013@5,3 7000@5,5 7000@5,6")));
            var top = PartAt(RightCastle, 5, 6)!.nfCollider.colls[0];
            List<float> heights = [];
            // The event fires per simulation step and not per frame, which makes the samples
            // comparable between frame rates.
            QelFixedUpdateManager.OnMyLaterUpdate += Note;
            while (heights.Count < 30) World.RunFrame(frame);
            // The event is static, so a handler left behind would go on recording during the next
            // trace.
            QelFixedUpdateManager.OnMyLaterUpdate -= Note;
            // 7019 fills rows 0 to 2, so the top part must come down three rows, and within the
            // recorded steps.
            Assert.Equal(3 * RowHeight, heights[0] - heights[^1], .001);
            // One long frame can run several steps and record more than 30 heights, so the surplus
            // is cut off.
            return heights[..30];

            void Note()
            {
                // Breaking the part inside the first step, rather than between frames, starts the
                // fall at the same point of the step sequence in both traces. The height noted
                // right after it is the one before the fall.
                if (heights.Count == 0) Break(PartAt(RightCastle, 5, 0)!);
                heights.Add(top.Bounds.Y);
            }
        }
    }

    [Fact]
    public void Castles_are_mirrored_and_their_stages_numbered_in_build_order()
    {
        var castle = new Duelist(Castle: Castle("7109@7,0 7013@7,0"), Level: 5) { CardLevel = 3 };
        Start(castle, castle);
        var (left, right) = (PartAt(LeftCastle, 7, 0)!, PartAt(RightCastle, 7, 0)!);

        // Ids count downwards, and the right castle continues where the left one ended.
        Assert.Equal((-10001, -10003, -10007), (Fight.teamL.down!.id, left.id, right.id));
        Assert.Equal(-5.015, left.Transform.Position.X, .01);
        Assert.Equal(-left.Transform.Position.X, right.Transform.Position.X, .001);
        // The part takes its level from CardLevel, 3, and not from the duelist's Level, 5.
        Assert.Equal((3, 9999999f), (left.unitLevel, Fight.teamL.down.hp));
        // The plug-in was listed before its wall, yet it must be found on the wall's upper cell
        // and refer to that wall as its host.
        Assert.Same(left.GetInfo(), LeftCastle.PageAt(7, 1)!.pluginUnitInfo!.unit!.GetP<NFUnitInfo>("挂载组件"));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(3, "m_trim", "trim-wood"), InlineData(4, "t_trim", "trim-iron"), InlineData(10, "j_trim", "trim-gold")]
    public void Machines_wear_the_trim_of_their_level(int level, string slot, string sprite)
    {
        Start(new(Castle: Castle("7007@5,0 7115@7,0")) { CardLevel = level });
        var rig = PartAt(LeftCastle, 5, 0)!.Object.FindBelow<Skeleton>()!;
        // The rig has several trim slots, of which exactly one may be visible.
        var trims = rig.Rig!.Slots.Where(found => found.Name.Contains("_trim", StringComparison.Ordinal) && rig.Slot(found.Name)!.Visible);
        Assert.StartsWith(slot, Assert.Single(trims).Name, StringComparison.Ordinal);
        Assert.Contains(PartAt(LeftCastle, 7, 0)!.Object.FindAllBelow<SpriteVisual>(), visual => visual.Sprite?.Name == sprite);
    }

    [Fact]
    public void An_extension_rides_on_its_host()
    {
        // The extension is given as a property of its host, with a cell of its own one row above
        // the host's.
        Start(new(Castle: PlacedPart.ToJson([new(7007, 5, 0) { Ext = Extension, ExtCell = (5, 1) }])));
        var host = PartAt(LeftCastle, 5, 0)!;
        var extension = LeftCastle.pageExtDic[host];

        Assert.Same(host.GetInfo(), extension.GetP<NFUnitInfo>("挂载对象"));
        Assert.Equal(RowHeight, extension.Transform.Position.Y - host.Transform.Position.Y, .001);
    }

    [Fact]
    public void During_the_fight_parts_fit_into_gaps_and_plug_ins_onto_free_walls()
    {
        Start(new(Castle: Castle("7013@5,0 7109@5,0 7013@6,0")));
        var (wall, plugin) = (NFCastleItemConfig.GetConfig(7013)!, NFCastleItemConfig.GetConfig(7109)!);
        // In order: 6,1 is taken by the upper half of the wall at 6,0; 0,0 is refused; 7,8 is
        // free, though nothing lies beneath it; the wall at 5,0 already has a plug-in; the one at
        // 6,0 has none.
        Assert.Equal([false, false, true, false, true], [Fits(6, 1, wall), Fits(0, 0, wall), Fits(7, 8, wall), Fits(5, 0, plugin), Fits(6, 0, plugin)]);

        Break(LeftCastle.PageAt(5, 0)!.pluginUnitInfo!.unit!);
        // The new wall is set at row 8 of an empty column and has to fall to row 0.
        LeftCastle.CreateUnit(7, 8, wall, NFMap.current!.GetStageID(), 0, hasTemp: true);
        Play(2);
        Assert.True(Fits(5, 0, plugin));
        Assert.Equal("7013@5,0 7013@6,0 7013@7,0", Standing(LeftCastle));

        static bool Fits(int x, int y, NFCastleItemConfig part) => LeftCastle.CheckCanSet(x, y, part);
    }

    [Theory]
    [InlineData("1234@6,0", "表castle_parts中不存在ID:1234的组件")]
    [InlineData("7001@5,0", "part 7001 at 5,0 overlaps")]
    [InlineData("7014@7,0", "part 7014 at 7,0 is outside")]
    [InlineData("7109@6,0", "part 7109 at 6,0 has no wall")]
    public void A_part_that_cannot_be_built_is_named_once_and_left_out(string bad, string logged)
    {
        // The bad part sits between two good ones, so the last placement shows that building goes
        // on after the error.
        Start(new(Castle: Castle($"7000@5,0 {bad} 7000@5,1")));
        Assert.Contains(logged, Assert.Single(Errors));
        Assert.Equal("7000@5,0 7000@5,1", Standing(LeftCastle));
    }

    [Fact]
    public void The_show_hides_the_castles_and_leaves_every_part_in_its_place()
    {
        var castle = new Duelist(Castle: Castle("7000@5,0 7013@5,1 7109@5,1 7007@5,3"));
        Player.userId = Duelist.LeftUserId;
        LoadingConfig.StartFight(Duelist.Setup(castle, castle));
        PlayUntil(() => NFFight.current is { isStarted: true });
        // Copied once, so that the same units are checked during the show and after it.
        var parts = Fight.teamR.stages.Concat(Fight.teamR.servants).ToArray();
        Assert.All(parts, part => Assert.True(part.Transform.Position.Y > 100));

        PlayUntil(() => Fight.isStartShowOver, 20);
        Assert.All(parts, part => Assert.InRange(part.Transform.Position.Y, -5, 0));
        Assert.All(parts.Select(part => part.Object.Child("model")).OfType<SceneObject>(), look => Assert.Equal(0, look.Transform.LocalPosition.Y));
        Play(1);
        Assert.All(Fight.allRoles, hero => Assert.NotNull(hero.trans!.stage));
        Assert.Empty(Errors);
    }

    static void Break(NFUnit part) => part.MyDestroy(NFDestroyEvent.OfItself(part));

    /// <summary>
    /// Goes through the castle's own JSON, so a part that is missing from the saved layout is
    /// missing here too.
    /// </summary>
    static string Standing(LoadMap castle) =>
        string.Join(' ', PlacedPart.ParseLayout(castle.GetCurrentCastleJson())!.Select(part => $"{part.Id}@{part.X},{part.Y}"));

    static Hashtable Row(int id, string unit, string cells, int type, int follow) =>
        new() { ["id"] = id, ["fightid"] = unit, ["cells"] = cells, ["type"] = type, ["follow"] = follow, ["cost"] = "1" };
}
