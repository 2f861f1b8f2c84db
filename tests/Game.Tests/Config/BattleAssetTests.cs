using Keepfall.Tests;

namespace Keepfall.Game.Tests;

public class BattleAssetTests : WorldTest
{
    public BattleAssetTests()
    {
        GamePara.dependIDDic.Clear();
        GamePara.LoadConfigsCallBack(ConfigFiles.Parameters(("shengji", "0,1,1.1,1.2|3,1,1.5,2"), ("pve_xishu_skill", "0,1,3,9")), true);
        GamePara.LoadConfigsCallBack(ConfigFiles.Tables(
            ("skilltemp", "[{'id':'11','quality':3},{'id':'12'}]"),
            ("castle_parts", "[{'id':7000,'fightid':'YP_1','cells':'0,0,0'}]"),
            ("nfarrow", "[{'id':'JS_1','depend':11},{'id':'JS_2','depend':5},{'id':'12'}]"),
            ("nfservant", "[{'id':'YP_1','depend':5,'dependcastle':7000}]"),
            ("nfskilllvuprate", "[{'itemid':'JS_1','lvupvalue':'a'}]"),
            ("nfskilllvupconver", "[{'itemid':'JS_1','lv':3}]"),
            ("pve_skill_update_init", "[{'itemid':'JS_1','lvupvalue':'b'}]")), false);
    }

    [Fact]
    public void A_row_is_found_by_its_kind_or_by_its_id_alone()
    {
        Assert.Same(GamePara.nfskill["11"], GamePara.GetSkillConfig(11));
        Assert.Equal(NFAssetType.Arrows, GamePara.CheckNFConfigType("12"));
        Assert.Same(GamePara.nfservant["YP_1"], GamePara.GetNFConfig(NFAssetType.Unit, "YP_1"));
        Assert.Null(GamePara.GetNFConfig(NFAssetType.Unit, "none", canNull: true));
        Assert.Null(GamePara.GetNFConfig(NFAssetType.Sounds, "JS_1", canNull: true));
        Assert.Equal("该类型没有配置表:Unit", Assert.Throws<ArgumentException>(() => GamePara.GetNFConfig(NFAssetType.Unit, "none")).Message);
        Assert.Equal("没有配置信息:Buffs  JS_1", Assert.Throws<KeyNotFoundException>(() => GamePara.GetNFConfig(NFAssetType.Buffs, "JS_1")).Message);
    }

    [Theory]
    [InlineData("JS_1", "11")]
    [InlineData("JS_2", "JS_2")]
    [InlineData("YP_1", "7000")]
    [InlineData("none", "none")]
    public void A_unit_belongs_to_a_skill_a_castle_part_or_itself(string unit, string owner) => Assert.Equal(owner, GamePara.GetDependID(unit));

    [Fact]
    public void Level_rules_are_put_together_once_for_each_kind_of_fight()
    {
        var rules = GamePara.GetNFLvUpInfo("JS_1", isPve: false);
        Assert.Same(rules, GamePara.GetNFLvUpInfo("JS_1", isPve: false));
        Assert.Equal("a", rules.Rates!["lvupvalue"]);
        Assert.Equal(3, Assert.Single(rules.Converts!)["lv"]);
        Assert.Equal([3, 1, 1.5f, 2], rules.Factors!);
        Assert.Null(rules.Start);

        var pve = GamePara.GetNFLvUpInfo("JS_1", isPve: true);
        Assert.Equal([0, 1, 3, 9], pve.Factors!);
        Assert.Equal("b", pve.Start!["lvupvalue"]);
    }
}
