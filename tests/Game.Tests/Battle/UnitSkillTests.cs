/*
 * Checks when a unit may use a skill and what it pays, how skills swap places, and how a skill
 * from the tables gets a running tree. The ids gathered from OnUseSkill show which calls to Attack
 * went through. The constructor gives the unit 10 energy and runs ten steps first, so that a
 * cooling time can lie in the past.
 */
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game.Tests;

public class UnitSkillTests : BattleTest
{
    readonly List<int> used = [];

    public UnitSkillTests()
    {
        GamePara.needAnger = 100;
        Unit.OnUseSkill += use => used.Add(use.skillId);
        Unit.energy = 10;
        Step(10);
    }

    /// <summary>
    /// The values are cost, category, anger and cooling, then the energy and anger left. Null means
    /// refused, with the 10 energy kept. A use turns its cost into anger, 5 + 3 = 8, but category 3
    /// needs the full 100 and empties it.
    /// </summary>
    [Theory]
    [InlineData(10, 1, 0, 0, 0, 10)]
    [InlineData(11, 1, 0, 0, null, 0)]
    [InlineData(3, 3, 99, 0, null, 99)]
    [InlineData(3, 3, 100, 0, 7, 0)]
    [InlineData(3, 1, 5, 0, 7, 8)]
    // Its cooling ends in this very step, or in the last one.
    [InlineData(0, 1, 0, 10, null, 0)]
    [InlineData(0, 1, 0, 9, 10, 0)]
    public void A_skill_is_used_when_it_is_ready_and_paid_for(int cost, int category, float anger, int readyAfter, int? energyLeft, float angerLeft)
    {
        Unit.anger = anger;
        var skill = new NFSkillInfo { id = 1, cost = cost, category = category, cd = 2, nowCdTime = readyAfter * QelFixedUpdateManager.time / 10 };
        Unit.Attack(skill, default);
        Assert.Equal(energyLeft is null ? [] : [1], used);
        Assert.Equal((energyLeft ?? 10, angerLeft), (Unit.energy, Unit.anger));
        if (energyLeft is not null) Assert.Equal(QelFixedUpdateManager.time + 2, skill.nowCdTime);
    }

    [Fact]
    public void After_a_skill_all_others_rest_for_a_while()
    {
        var (first, other) = (new NFSkillInfo { id = 1, publiccooling = .1f }, new NFSkillInfo { id = 2 });
        Unit.Attack(first, default);
        // A step lasts .04 s, so the tries come at 0, .04, .08 and .12 s, and only the last is
        // past the shared rest of .1 s.
        for (var i = 0; i < 4; i++)
        {
            Unit.Attack(other, default);
            Step();
        }
        Assert.Equal([1, 2], used);
    }

    [Fact]
    public void Skills_change_places_unless_they_are_barred_from_it()
    {
        NFSkillInfo[] skills = [new() { id = 5 }, new() { id = 5, skillAddIndex = 1 }, new() { id = 6 }];
        Unit.skillInfos.AddRange(skills);
        Assert.Equal((skills[1], skills[0]), (Unit.GetSkillInfo(5, 1), Unit.GetSkillInfo(5, 7)));

        Unit.AddPConver(SEALSKILL, "0");
        // The third argument overrides the seal, as the call with true shows, but it does not help
        // with id 9, which the unit does not have.
        Assert.False(Unit.FissionSkill(5, 6, false, 0, 0));
        Assert.False(Unit.FissionSkill(5, 9, true, 0, 0));
        Assert.True(Unit.FissionSkill(5, 6, true, 0, 0));
        Assert.Equal([skills[2], skills[1], skills[0]], Unit.skillInfos);
        skills[1].banMarge = true;
        Assert.False(Unit.FissionSkill(5, 6, false, 1, 0));
    }

    [Fact]
    public void A_skill_runs_a_tree_of_its_own_with_its_level()
    {
        // At level 4 growth applies three times: posttime 8 * .5 * .5 * .5 = 1 becomes the cooling
        // time, and shots becomes 1 * 2 * 2 * 2 = 8.
        GamePara._allNFLvUpInfo["31"] = new("31", new() { ["lvupvalue"] = "<TABLE>.posttime.val=0.5&test.shots.val=2" }, null, null, null);
        GamePara.nfskill = new() { ["31"] = new() { ["id"] = "31", ["posttime"] = 8f, ["cost"] = 4, ["quality"] = 3 } };
        ConfigFile.trees["31"] = Define("= shots NFCL_CustomInt val=1\n1 Stay\n-1>1");

        Unit.LoadSkills([31]);
        var skill = Assert.Single(Unit.skillInfos);
        Assert.Equal((1f, 4, 8, 4, 3),
            (skill.cd, skill.cost, skill.tree!.GetP<int>("shots"), skill.tree.GetP<int>("SkillLevel"), skill.tree.GetP<int>("SkillQuality")));
        var running = skill.tree;
        // Loading a skill that is already there keeps its running tree and does not grow it again,
        // so shots stays at 8.
        Unit.LoadSkills([31]);
        Unit.AddLoadSkill(31, 1, 0);
        Assert.Same(running, Assert.Single(Unit.skillInfos).tree);
        Assert.Equal(8, running.GetP<int>("shots"));
        Unit.RemoveSkill(31, 0);
        Assert.False(running.Active);
        Assert.Empty(Unit.actionTrees);
    }
}
