/*
 * Checks the lookups for castle parts, their levels, their skins and the castle's own level. The
 * constructor loads small tables whose rows are partly out of order, with gaps between levels, so
 * that sorting and fallbacks show in the results. Part 5 has several skins, part 12 one, and part
 * 7 none.
 */
namespace Keepfall.Game.Tests;

public class CastleLookupTests : LookupTest
{
    public CastleLookupTests()
    {
        // Default skins are remembered in a static store and could still come from another test's
        // tables.
        GamePara.CASTLE_PARTS_DEFAULT_SKIN.Clear();
        Parameters(("skill_init_info", "3,5"));
        Tables(
            ("castle_parts", "[{'id':5,'fightid':'YP_5','cells':'0,0,0','quality':3},{'id':12,'fightid':'YP_12','cells':'0,0,0','quality':1}]"),
            ("castle_parts_skin", """
                [{'item_id':51,'part_id':5,'is_show':1,'show_weight':2},{'item_id':52,'part_id':5,'is_show':0,'show_weight':1},{'item_id':53,'part_id':5,'is_show':1,'show_weight':0},
                {'item_id':54,'part_id':5,'is_show':1,'show_weight':2},{'item_id':121,'part_id':12,'is_show':1,'show_weight':1}]
                """),
            ("castlelvconfig", "[{'lv':1,'quality':1},{'lv':1,'quality':3,'fragment':7}]"),
            ("castle_level", "[{'level':1},{'level':5,'exp':90,'type_goods':'1001,20|1002,5'}]"),
            ("castle_under_skin", "[{'item_id':7,'show_weight':2},{'item_id':8,'show_weight':1},{'item_id':9,'show_weight':1}]"),
            ("duanweiunlock", "[{'weiwang':0,'castlecom':''},{'weiwang':30,'castlecom':'5|12|30'}]"),
            ("castleuiinfo", "[{'id':4,'partsid':5,'index':2},{'id':3,'partsid':5,'index':1},{'id':2,'partsid':5,'index':2},{'id':1,'partsid':12}]"));
    }

    [Fact]
    public void A_part_is_found_by_its_id_its_unit_or_a_skin()
    {
        var part = GamePara.castle_parts[5];
        Assert.Equal([part, part, part], [GamePara.GetCastleParts(5), GamePara.GetCastlePartsByTemplateId("YP_5"), GamePara.GetCastlePartsBySkinId(52)]);
        Assert.Null(GamePara.GetCastleParts(1, canNull: true));
        Assert.Empty(Errors);
        // Without canNull the result is null as well, but the missing part is reported as an
        // error.
        Assert.Null(GamePara.GetCastleParts(1));
        Assert.Equal(["不存在的城堡组件:1"], Errors);
        // Ordered by index and then by id: 3 has index 1, while 2 and 4 share index 2.
        Assert.Equal([3, 2, 4], Ids(GamePara.GetNCAttributeDatas(5)));
        // The argument is a part's id, looked for among the ids in castlecom: 12 is in 5|12|30, 7
        // is in no row.
        Assert.Equal(30, GamePara.GetUnLockCastlecomConfigByRank(12)!["weiwang"]);
        Assert.Null(GamePara.GetUnLockCastlecomConfigByRank(7));
    }

    [Fact]
    public void Levels_of_parts_and_of_the_castle()
    {
        // The parameter 3,5 gives parts of quality 3 the level 5. Part 12 has quality 1 and part
        // 99 doesn't exist; both start at 1.
        Assert.Equal([5, 1, 1], new[] { 5, 12, 99 }.Select(GamePara.GetCastleDefaultLevel));
        Assert.Equal(7, GamePara.GetCastleLevel(1, 3)!["fragment"]);
        Assert.EndsWith("lv=2  quality=3", Assert.Throws<KeyNotFoundException>(() => GamePara.GetCastleLevel(2, 3)).Message);
        // The exp is that of the following level, so 4 reads row 5; after the last row the answer
        // is -1.
        Assert.Equal((90, -1), (GamePara.GetCastleNextExp(4), GamePara.GetCastleNextExp(5)));
        // Level 7 has no row and gets the goods of row 5, where 1001,20 means 20 pieces of item
        // 1001. For level 4 the list is empty, not null.
        var materials = GamePara.GetUpGradeCastleMaterials(7);
        Assert.Equal([1001, 1002], Ids(materials));
        Assert.Equal([20, 5], Ids(materials, "upgrade_need_material"));
        Assert.Empty(GamePara.GetUpGradeCastleMaterials(4));
    }

    [Fact]
    public void Hidden_skins_show_when_the_player_owns_them()
    {
        // Ordered by show_weight and then by item_id. Skin 52 has is_show 0 and takes its place
        // between the others only once it is owned.
        Assert.Equal([53, 51, 54], Ids(GamePara.GetCastlePartsSKinByCastleId(5), "item_id"));
        Player.castleItemSkins.Add(52);
        Assert.Equal([53, 52, 51, 54], Ids(GamePara.GetCastlePartsSKinByCastleId(5), "item_id"));
        // A part without skins has the default 0. Pedestals 8 and 9 share the lowest weight, and 8
        // is chosen.
        Assert.Equal((53, 0, 8),
            (GamePara.GetCastlePartsDefaultSkinByCastleId(5), GamePara.GetCastlePartsDefaultSkinByCastleId(7), GamePara.GetDefaultPedestalSkin()));
        // Part 12 does have a skin, but none with show_weight 0 as part 5 has, and this throws
        // instead of giving 0.
        Assert.Throws<KeyNotFoundException>(() => GamePara.GetCastlePartsDefaultSkinByCastleId(12));
    }
}
