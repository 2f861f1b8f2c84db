/*
 * Feeds small JSON tables to GamePara.LoadConfigsCallBack and checks the static tables and indexes
 * that come out of them. Load takes pairs of table name and rows, so a test gives just the tables
 * it needs and the loader has to cope with the rest being absent. Results are read back from
 * GamePara, but also from LoadMap, Language and NFCastleItemConfig, which the same load fills.
 * Faults in a table are expected in Errors, not as exceptions.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class TableTests : WorldTest
{
    static void Load(params (string Name, string Rows)[] tables) => GamePara.LoadConfigsCallBack(ConfigFiles.Tables(tables), false);

    [Fact]
    public void Rows_are_found_by_their_key_in_the_order_of_the_file()
    {
        Load(
            ("item_conf", "[{'id':5,'name':'a'},{'id':1},{'id':5,'name':'b'}]"),
            ("choose_card_conf", "[{'id':1,'itemid':70}]"),
            ("pve_lv_yazhi", "[{'quality':2},{'quality':1}]"));
        // Id 5 comes twice: the later row replaces the value but keeps the place of the first, so
        // the order is 5, 1 and the name is "b".
        Assert.Equal([5, 1], GamePara.toolConfig.Keys);
        Assert.Equal("b", GamePara.toolConfig[5]["name"]);
        // One row object sits under two keys, its id 1 and its itemid 70, so a change made through
        // one table shows in the other.
        Assert.Same(GamePara.chooseCardConfig[1], GamePara.choose_card_conf[70]);
        Assert.Equal([2, 1], GamePara.pve_lv_yazhi!.Select(row => row.GetVal("quality", 0)));
        // Tables that were not given differ: this one is null, while dialogue is an empty table.
        Assert.Null(GamePara.obtain);
        Assert.Empty(GamePara.dialogue);
    }

    [Fact]
    public void Indexes_are_worked_out_of_the_tables()
    {
        Load(
            ("roleskin", "[{'id':5,'roleid':100001},{'id':9,'roleid':100002},{'id':7,'roleid':100001}]"),
            ("tutorial_conf", "[{'id':1,'roleid':100001,'levelid':3}]"),
            ("doublecooperationpve_boss_conf", "[{'id':1,'bossid':'B'}]"),
            ("box_config", "[{'id':85,'BoxNum':1},{'id':86,'BoxNum':1},{'id':98,'BoxNum':2},{'id':99,'BoxNum':2}]"),
            ("zhanli_init", "[{'id':1,'type':1},{'id':2,'type':2},{'id':3}]"),
            ("zhanghao_level", "[{'level':1,'unlockskill':''},{'level':2,'unlockskill':'3,5'}]"),
            ("duanweiunlock", "[{'weiwang':30,'skillids':'4|6'},{'weiwang':0}]"),
            ("duanweiboxprize", "[{'level':3,'weiwang':9},{'level':1,'weiwang':4},{'level':2,'weiwang':5}]"),
            ("castle_level", "[{'level':1,'areaadd':2},{'level':2},{'level':3,'areaadd':3}]"),
            ("huodong_conf", "[{'id':4,'huodongid':18,'value':'7,1|1'}]"),
            ("sonud_effect_ui", "[{'id':3,'sonud_effect':'click'}]"),
            ("pve_stone_info", "[{'id':'1_1_1','special_box':'a,b'}]"),
            ("language_conf", "[{'key':8,'value_cn':'你好'}]"));
        // Skins 5 and 7 share a role and are joined in file order; skin 9 belongs to another role.
        Assert.Equal("5|7", GamePara.roleToSkinConfig[100001]);
        Assert.Contains("100001_3", GamePara.tutorialHashtableConfig);
        // The row has no value for the second part of the key, which then reads as 0.
        Assert.Contains("B_0", GamePara.doubleCooperationPVE_boss_conf);
        Assert.Equal([86, 98], GamePara.JBS_BOX_CONFIG.Select(row => row["id"]));
        Assert.Equal([2, 2], GamePara.boxDataByBoxNum.Values.Select(rows => rows.Count));
        Assert.Equal((1, 2), (GamePara.skillPointConfig.Count, GamePara.castleComPointConfig.Count));
        Assert.Equal(2, GamePara.heroMaxGrade);
        // The text '3,5' is split once, at load, into a field added to the row. An empty text adds
        // no field, so readers must check for it.
        Assert.Equal([3, 5], (int[])GamePara.zhangHaoLevelConfig[2]["unlockskill_ids"]!);
        Assert.False(GamePara.zhangHaoLevelConfig[1].ContainsKey("unlockskill_ids"));
        // Sorted by value at load: the file has 30 before 0.
        Assert.Equal([0, 30], GamePara.duanweiunlocklist.Select(row => row["weiwang"]));
        Assert.Equal([1, 2, 3], GamePara.duanweiboxprize.Select(row => row["level"]));
        // The height is the sum of areaadd over the levels, 2 + 0 + 3, where a row without the
        // field adds nothing.
        Assert.Equal(5, LoadMap.NCHeight);
        // Entries are parted by '|', and within one the prize id comes before an optional
        // highlight flag: '7,1' is prize 7 highlighted, '1' is prize 1 without.
        Assert.Equal([(7, true), (1, false)], GamePara.oneYuanTopUpPrizeDatas.Select(row => ((int)row["prizeId"]!, (bool)row["isHihglight"]!)));
        Assert.Equal("click", GamePara.uiSoundNames[UISoundType.点击按钮]);
        Assert.Equal(["a", "b"], GamePara.special_box["1_1_1"]);
        Assert.Equal("你好", Language.Get(8));
    }

    [Fact]
    public void Units_take_the_quality_of_what_they_belong_to()
    {
        Load(
            ("skilltemp", "[{'id':'11','quality':3}]"),
            ("castle_parts", "[{'id':7000,'fightid':'YP_1','cells':'0,0,0;1,2,0','quality':2}]"),
            ("nfarrow", "[{'id':'JS_1','depend':11},{'id':'JS_2'}]"),
            ("nfservant", "[{'id':'YP_1','depend':5,'dependcastle':7000}]"));
        // JS_1 depends on skill 11 and takes its quality 3, though one table has the id as a
        // number and the other as text. JS_2 depends on nothing and gets 0. YP_1 gets 2 from
        // castle part 7000 through dependcastle.
        Assert.Equal((3, 0, 2), (GamePara.GetUnitQuality("JS_1"), GamePara.GetUnitQuality("JS_2"), GamePara.GetUnitQuality("YP_1")));
    }

    [Fact]
    public void Castle_parts_lose_their_odd_upper_row_in_the_castle_challenge()
    {
        // Cells begin with x and y. Columns 0 to 1 and rows 0 to 2 are taken, which makes the part
        // 2 wide and 3 high.
        Load(("castle_parts", "[{'id':7000,'fightid':'YP_1','cells':'0,0,1;1,0,1;0,1,1;0,2,6'}]"), ("nfservant", "[{'id':'YP_1'}]"));
        var part = NFCastleItemConfig.GetConfigByTemplateId("YP_1")!;
        Assert.Equal((2, 3, true, true), (part.width, part.height, part.isEquip, part.GetHasOffsetCells(0, 1)));
        // A running fight with castleCoreData in its otherData is what makes it a castle
        // challenge. The part was fetched before, so its height must follow the current fight and
        // not be fixed at load.
        new SceneObject("fight").Add<NFFight>()!.fightDataStruct = new() { otherData = new() { ["castleCoreData"] = new Hashtable() } };
        Assert.Equal((2, 2), (part.width, part.height));
        var unit = new SceneObject("unit").Add<NFServant>();
        part.SetTargetUnitCells(unit);
        // The cell at (0, 2) is left out along with its row.
        Assert.Equal([(0, 0), (1, 0), (0, 1)], unit.GetP<List<(int, int)>>("<Cells>")!);
        // With canNull an unknown id gives null; the lookup by template id below throws and names
        // the id it was asked for.
        Assert.Null(NFCastleItemConfig.GetConfig(1, canNull: true));
        Assert.Equal("不存在的城堡组件 prefabId:YP_2", Assert.Throws<KeyNotFoundException>(() => NFCastleItemConfig.GetConfigByTemplateId("YP_2")).Message);
    }

    [Fact]
    public void A_mistake_in_one_table_is_named_and_the_others_are_read()
    {
        // Three tables are broken in different ways: an object where rows belong, a row without
        // its key and a cell with one number. item_conf and castle_level are sound and stand after
        // broken ones, so loading has to go on past a fault.
        Load(("dialogue", "{'id':1}"), ("nfbuff", "[{'name':'no id'}]"), ("item_conf", "[{'id':1}]"),
            ("castle_parts", "[{'id':1,'cells':'0'}]"), ("castle_level", "[{'level':1,'areaadd':4}]"));
        Assert.Contains(Errors, error => error.StartsWith("table dialogue"));
        Assert.Contains(Errors, error => error.StartsWith("table nfbuff"));
        Assert.Contains(Errors, error => error.Contains("castle part 1"));
        // A table that failed to load is left empty, not null.
        Assert.Empty(GamePara.dialogue);
        Assert.Contains(1, GamePara.toolConfig);
        Assert.Equal(4, LoadMap.NCHeight);
    }
}
