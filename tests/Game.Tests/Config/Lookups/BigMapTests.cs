/*
 * Checks how GamePara joins the plan of the map with the goods that stand on it. Each plan row is
 * the ground of one cell; a goods row has the id of the cell where it starts and covers sizex by
 * sizey cells from there. The joined cells are found by place in bigmap_latticeHts and by id in
 * the other tables.
 */
namespace Keepfall.Game.Tests;

public class BigMapTests : LookupTest
{
    /// <summary>A map of 3 by 3 cells, whose ids go on from row to row.</summary>
    void Map(string goods) => Tables(
        ("bigmap_plan",
            $"[{string.Join(',', Enumerable.Range(0, 9).Select(i => $"{{'id':{i + 1},'x':{i % 3},'y':{i / 3},'picture':'g{i + 1}','ap':{i + 1},'reward':'r{i + 1}'}}"))}]"),
        ("bigmap_goods", goods),
        ("bigmap_castle", "[{'id':45,'name':'castle','reward':'c','ap':99}]"),
        ("bigmap_monster", "[{'id':1,'name':'monster'}]"),
        ("bigmap_box", "[{'id':1,'name':'box'}]"));

    [Fact]
    public void What_is_large_covers_its_cells_and_leaves_them_their_ground()
    {
        // The castle starts at id 5, place (1, 1), and covers ids 5, 6, 8 and 9.
        Map("[{'id':5,'type':1,'type_id':45,'sizex':2,'sizey':2,'picture':'p'},{'id':1,'type':4,'type_id':7,'sizex':1,'sizey':1}]");
        var castle = GamePara.GetBigMapCastleDataById(5)!;
        Assert.Same(castle, GamePara.bigmap_latticeHts[new(1, 1)]);
        // In its first cell the castle's own reward stays under reward, and that of the ground
        // moves to bigmap_reward.
        Assert.Equal((5, "r5", "c", "p"), (castle["bigmap_ap"], castle["bigmap_reward"], castle["reward"], castle["picture_goods"]));
        foreach (var (x, y, id) in new[] { (2, 1, 6), (1, 2, 8), (2, 2, 9) })
        {
            var cell = GamePara.bigmap_latticeHts[new(x, y)];
            Assert.Equal(("castle", 5, 1, 1, "r5"), (cell["name"], cell["sourceid"], cell["sourcex"], cell["sourcey"], cell["bigmap_reward"]));
            // A covered cell differs: reward is that of its own ground, while bigmap_reward
            // repeats r5 from the first cell.
            Assert.Equal((id, x, y, $"g{id}", id, $"r{id}"), (cell["totlemapid"], cell["x"], cell["y"], cell["picture"], cell["bigmap_ap"], cell["reward"]));
        }
        // Cell 2 has no goods row and gets these defaults, so readers need not check for missing
        // keys.
        var empty = GamePara.bigmap_goodsHts[2];
        Assert.Equal((0, -1, 1, 1, "", 2), (empty["type"], empty["type_id"], empty["sizex"], empty["sizey"], empty["picture_goods"], empty["sourceid"]));
        // The type_id of 7 given above isn't kept: both tables answer -1.
        Assert.Equal((-1, -1), (GamePara.bigmap_goodsHts_source[1]["type_id"], GamePara.bigmap_obstaclesHts[1]["type_id"]));
    }

    [Fact]
    public void The_later_kind_wins_where_two_overlap()
    {
        // Id 2 reaches from (1, 0) down and id 4 from (0, 1) across, so they meet at (1, 1). The
        // monster takes that cell, but id and ap stay those of ground 5.
        Map("[{'id':2,'type':2,'type_id':1,'sizex':1,'sizey':2},{'id':4,'type':3,'type_id':1,'sizex':2,'sizey':1}]");
        var cell = GamePara.bigmap_latticeHts[new(1, 1)];
        Assert.Equal(("monster", 5, 5), (cell["name"], cell["totlemapid"], cell["bigmap_ap"]));
    }

    [Fact]
    public void Mistakes_are_named_and_the_rest_of_the_map_stands()
    {
        GamePara.LoadConfigsCallBack(ConfigFiles.Tables(
            ("bigmap_plan", "[{'id':1,'x':0,'y':0},{'id':2,'x':1,'y':0}]"),
            ("bigmap_goods", "[{'id':1,'type':1,'type_id':9},{'id':2,'type':5,'sizex':2,'sizey':1}]")), false);
        // No castle has id 9, so cell 1 is left out of the map. Goods 2 reach past the edge, but
        // the cell they start from remains.
        Assert.Contains("bigmap表的id(1)不存在对应的引用", Errors);
        Assert.Contains("bigmap_goods 2 covers 2,0, where the map has no cell", Errors);
        Assert.Equal([new(1, 0)], GamePara.bigmap_latticeHts.Keys);
        Assert.Null(GamePara.GetBigMapCastleDataById(1, canNull: true));
        Assert.Throws<KeyNotFoundException>(() => GamePara.GetBigMapCastleDataById(1));
    }
}
