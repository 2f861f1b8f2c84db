/*
 * Builds a skill from one table row and checks how its level, the kind of fight and the rates of
 * its slot decide cost and cooldown.
 */
namespace Keepfall.Game.Tests;

public class SkillInfoTests : CombatTest
{
    public SkillInfoTests()
    {
        GamePara.nfskill["7"] = Row("name=storm cost=2 posttime=10 category=5 fightcategory=101|102");
        GamePara._allNFLvUpInfo["7"] = GamePara._pveAllNFLvUpInfo["7"] = new("7", new() { ["lvupvalue"] = "<TABLE>.cost.val=2" }, null, null, null);
        ConfigFile.trees["7"] = new();
        GamePara.pvpLvLimit = 3;
    }

    /// <summary>
    /// Cost doubles with each level above the first: level 4 gives 2 * 2 * 2 * 2 = 16, and in 1v1
    /// pvpLvLimit cuts it to level 3, which gives 8.
    /// </summary>
    [Theory]
    [InlineData("1v1", 8, 10)]
    [InlineData("Castle_Core", 16, 10)]
    [InlineData("simple_pve", 16, 0)]
    public void The_kind_of_fight_caps_the_level_and_delays_a_legend_skill(string fightType, int cost, float ready)
    {
        Fight.fightType = fightType;
        var skill = NFSkillInfo.Create(7, Unit, 0, 4, 0);
        Assert.Equal((cost, ready), (skill.cost, skill.nowCdTime));
        Assert.Equal([101, 102], skill.fightCategories);
        // The shared row must keep its cost of 2, or later skills would be raised from an already
        // raised value.
        Assert.Equal(2, GamePara.nfskill["7"]["cost"]);
    }

    [Fact]
    public void A_replaced_skill_keeps_the_cooldown_rates_of_its_slot()
    {
        var skill = NFSkillInfo.Create(7, Unit, 0, 3, 0);
        (skill.cdRate, skill.attributeCdRate) = (.2f, .5f);
        // Level 1 brings the cost back to 2, while the rates stay: a cooldown of 6 fits 10 * (1 +
        // .2) * .5.
        skill.ReplaceSkill(7, 1);
        Assert.Equal((2, 6), (skill.cost, skill.cd));
    }
}
