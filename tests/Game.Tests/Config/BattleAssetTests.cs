
/*
 * Checks how GamePara finds battle rows, whom a unit belongs to, and how its values grow by level.
 * The constructor fills the static store with a few small tables for each test. The level rules of
 * JS_1 are joined from three of them, with the quality of the skill it depends on choosing the
 * growth row.
 */
namespace Keepfall.Game.Tests;

public class BattleAssetTests : WorldTest
{
    public BattleAssetTests()
    {
        // The store is static, so owners remembered from another test's tables would otherwise
        // still answer here.
        GamePara.dependIDDic.Clear();
        GamePara.LoadConfigsCallBack(ConfigFiles.Parameters(("shengji", "0,1,1.1,1.2|3,1,1.5,2"), ("pve_xishu_skill", "0,1,3,9")), true);
        GamePara.LoadConfigsCallBack(ConfigFiles.Tables(
            ("skilltemp", "[{'id':'11','quality':3},{'id':'12'}]"),
            ("castle_parts", "[{'id':7000,'fightid':'YP_1','cells':'0,0,0'}]"),
            ("nfarrow", "[{'id':'JS_1','depend':11},{'id':'JS_2','depend':5},{'id':'12'}]"),
            ("nfservant", "[{'id':'YP_1','depend':5,'dependcastle':7000}]"),
            ("nfskilllvuprate", "[{'itemid':'JS_1','lvupvalue':'<TABLE>.attack.val=0&<TABLE>.hp.val=1.1&broken'}]"),
            ("nfskilllvupconver", "[{'itemid':'JS_1','lv':3,'lvupvalue':'fly.speed.val=9'}]"),
            ("pve_skill_update_init", "[{'itemid':'JS_1','lvupvalue':'<TABLE>.hp.val=50'}]")), false);
    }

    [Fact]
    public void A_row_is_found_by_its_kind_or_by_its_id_alone()
    {
        Assert.Same(GamePara.nfskill["11"], GamePara.GetSkillConfig(11));
        // Both skilltemp and nfarrow have a row 12, and the arrow wins.
        Assert.Equal(NFAssetType.Arrows, GamePara.CheckNFConfigType("12"));
        Assert.Same(GamePara.nfservant["YP_1"], GamePara.GetNFConfig(NFAssetType.Unit, "YP_1"));
        Assert.Null(GamePara.GetNFConfig(NFAssetType.Unit, "none", canNull: true));
        Assert.Null(GamePara.GetNFConfig(NFAssetType.Sounds, "JS_1", canNull: true));
        Assert.Equal("该类型没有配置表:Unit", Assert.Throws<ArgumentException>(() => GamePara.GetNFConfig(NFAssetType.Unit, "none")).Message);
        Assert.Equal("没有配置信息:Buffs  JS_1", Assert.Throws<KeyNotFoundException>(() => GamePara.GetNFConfig(NFAssetType.Buffs, "JS_1")).Message);
    }

    /// <summary>
    /// JS_1 depends on skill 11, which exists. JS_2 names skill 5, which has no row, so it stays
    /// its own owner; YP_1 names the same skill but also castle part 7000.
    /// </summary>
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
        // A value of 0 takes the growth from the shengji row of quality 3: 10 times 1, 1.5 and 2.
        // Level 4 is past the end of that row and keeps the last factor.
        Assert.Equal([10, 15, 20, 20], Levels(rules, "<TABLE>", "attack"));
        // Any other value is a factor for each level: 10 * 1.1 * 1.1 = 12.1 at level 3.
        Assert.Equal([10, 11, 12.1f, 13.31f], Levels(rules, "<TABLE>", "hp"));
        // The value set for level 3 also holds at level 4; before it the result is 0, not the 10
        // passed in.
        Assert.Equal([0, 0, 9, 9], Levels(rules, "fly", "speed"));
        Assert.False(rules.TryGetValue(2, new("<TABLE>", "mass", "val"), 10, out _));

        var pve = GamePara.GetNFLvUpInfo("JS_1", isPve: true);
        // False means that no rule gives a value for the level, yet the out value still carries
        // the starting value 50.
        Assert.False(pve.TryGetValue(2, new("<TABLE>", "hp", "val"), 10, out var start));
        Assert.Equal(50, start);

        // -1 marks a level without a value, and rounding hides the float error of repeated
        // factors.
        static IEnumerable<float> Levels(NFLvUpInfo rules, string tree, string collecter) =>
            Enumerable.Range(1, 4).Select(lv => rules.TryGetValue(lv, new(tree, collecter, "val"), 10, out var value) ? MathF.Round(value, 3) : -1).ToArray();
    }
}
