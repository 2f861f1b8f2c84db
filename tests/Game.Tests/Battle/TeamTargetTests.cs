namespace Keepfall.Game.Tests;

public class TeamTargetTests : CastTest
{
    /// <summary>
    /// Tags are tried in order. If none fits, mastTarget decides between any opponent and nobody.
    /// </summary>
    [Theory]
    [InlineData("servant role", true, "foestower")]
    [InlineData("nothing role", true, "foe")]
    [InlineData("nothing", true, "foe")]
    [InlineData("nothing", false, "none")]
    [InlineData("hidden", false, "none")]
    public void The_first_tag_that_a_selectable_opponent_has_decides(string tags, bool mastTarget, string found)
    {
        // The ghost is near and has both tags but may not be selected, and the twin is in neither
        // opposing team, so neither may be found.
        Add<NFServant>("ghost", TeamType.Right, 1, tags: "servant,hidden,不可选定");
        Add<NFServant>("twin", TeamType.Middle, 8, tags: "servant");
        Assert.Equal(found, Show(Fight.teamL.GetNearOtherTarget(default, mastTarget, tags.Split(' '))));
    }

    [Fact]
    public void A_skill_aims_at_its_own_kind_of_target_then_at_others_then_at_the_spawn_point()
    {
        GamePara.nfskill = new() { ["20"] = new() { ["aimtype"] = (int)UnitType.原地进攻单位 } };
        (Foe.unitType, FoesTower.unitType) = (UnitType.英雄, UnitType.原地进攻单位);
        Fight.teamR.rolePos = new SceneObject("spawn").Transform;
        string Aim(int skill) => Fight.teamL.GetNearTargetPosBySkillID(default, skill)!.Name;
        // Skill 20 has a row that asks for the tower's type; skill 21 has none and gets the foe.
        Assert.Equal(("foestower", "foe"), (Aim(20), Aim(21)));
        Foe.unitType = FoesTower.unitType = UnitType.不能被瞄准;
        Assert.Equal("spawn", Aim(21));
    }

    [Fact]
    public void A_circle_finds_only_opponents() => Assert.Equal("foestower", Show(Fight.teamL.GetNearAllOtherTarget(new(5, 0, 0), 3.5f)));

    [Fact]
    public void Where_no_hero_can_be_found_the_foremost_monster_stands_in_for_him()
    {
        Add<NFServant>("near", TeamType.Right, 1, tags: "servant");
        // The wall stands further forward than "near" but must be passed over because of its
        // second tag.
        Add<NFServant>("nearest wall", TeamType.Right, 0, tags: "servant,城堡插件");
        Assert.Equal("foe", Show(Fight.teamL.FirstOtherRole));
        Foe.AddTag(NFFight.UnsearchableTag);
        Assert.Equal("near", Show(Fight.teamL.FirstOtherRole));
        Assert.NotEqual("foe", Show(Fight.teamL.GetNearOtherTarget(default, "role")));
    }
}
