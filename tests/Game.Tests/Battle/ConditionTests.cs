/*
 * Checks the answers of NFCD conditions, one short definition per data row. The large test first
 * arranges a fight that gives them something to ask about: stages to stand on, a boss, a destroyed
 * arrow, a hidden foe and statuses on the hero. It then defines a tree whose collecters give names
 * to values and units, builds it for the hero, fills in the units and reads condition c. The small
 * test covers a condition that can't be evaluated.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>What conditions answer in a small tree of the player's hero.</summary>
public class ConditionTests : CastTest
{
    [Fact]
    public void One_that_can_not_answer_says_which_it_is()
    {
        // The collecter n holds an int where the condition wants a unit, so evaluating it fails.
        // The logged error must give both the class and the name from the definition, since a tree
        // can hold several conditions of one class.
        Run("""
            1 Stay
            ? tagged NFCD_HasTag targetUnit=n targetTag=x
            = n NFCL_CustomInt
            -1>1 tagged
            """);
        Assert.Contains("NFCD_HasTag(tagged)", Assert.Single(Errors));
    }

    /// <summary>
    /// Arguments may name a collecter of the tree defined below, such as n = 5 or x = 2.5, or be a
    /// literal. A team compares by its name: side matches Right but not 1. The list some, 5 and 6,
    /// contains n but not the literal 5. A unit that is missing or unknown counts as destroyed, yet
    /// has no tag and is no client unit. The upper bound of the solid rectangle is exclusive: place
    /// has x = 10, which is outside for a maximum of 10 and inside for 10.1.
    /// </summary>
    [Theory]
    [InlineData("NFCD_Equal val1=n val2=5", true)]
    [InlineData("NFCD_Equal val1=x val2=5", false)]
    [InlineData("NFCD_Equal val1=x val2=2.5", true)]
    [InlineData("NFCD_Equal val1=on val2=TRUE", true)]
    [InlineData("NFCD_Equal val1=nobody val2=<null>", true)]
    [InlineData("NFCD_Equal val1=foe val2=<NULL>", false)]
    [InlineData("NFCD_Equal val1=gone val2=<NULL>", true)]
    [InlineData("NFCD_Equal val1=5 val2=<NULL>", false)]
    [InlineData("NFCD_Equal val1=none val2=<COUNT>", false)]
    [InlineData("NFCD_Equal val1=<COUNT> val2=some", true)]
    [InlineData("NFCD_Equal val1=nobody val2=<COUNT>", false)]
    [InlineData("NFCD_Equal val1=side val2=Right", true)]
    [InlineData("NFCD_Equal val1=side val2=1", false)]
    [InlineData("NFCD_Equal val1=word val2=attack", true)]
    [InlineData("NFCD_Equal val1=foe val2=foe", true)]
    [InlineData("NFCD_Float floatVal1=n opera=0 floatVal2=2*2", true)]
    [InlineData("NFCD_Float floatVal1=n opera=1 floatVal2=4", false)]
    [InlineData("NFCD_Float floatVal1=0*n/0 opera=2 floatVal2=0*n/0", true)]
    [InlineData("NFCD_Float floatVal1=0*n/0 opera=5 floatVal2=0*n/0", false)]
    [InlineData("NFCD_Float floatVal1=5 opera=3 floatVal2=n", true)]
    [InlineData("NFCD_Contains fromSource=word targetData=tack", true)]
    [InlineData("NFCD_Contains fromSource=some targetData=n", true)]
    [InlineData("NFCD_Contains fromSource=some targetData=5", false)]
    [InlineData("NFCD_Contains fromSource=side targetData=Right", true)]
    [InlineData("NFCD_Contains fromSource=nobody targetData=n", false)]
    [InlineData("NFCD_HasCollecter collecterName=n", true)]
    [InlineData("NFCD_HasCollecter collecterName=n checkType=1", false)]
    [InlineData("NFCD_HasCollecter collecterName=rage checkType=2", true)]
    [InlineData("NFCD_HasTag targetUnit=hero targetTag=brave", true)]
    [InlineData("NFCD_HasTag targetUnit=foe targetTag=brave", false)]
    [InlineData("NFCD_HasTag targetUnit=tower targetTag=kind", true)]
    [InlineData("NFCD_HasTag targetUnit=nobody targetTag=kind", false)]
    [InlineData("NFCD_PointInsideOfScreen point=place useSoildRect=true maxSoildX=10 maxSoildY=10", false)]
    [InlineData("NFCD_PointInsideOfScreen point=place useSoildRect=true maxSoildX=10.1 maxSoildY=10", true)]
    [InlineData("NFCD_PointInsideOfScreen point=place", false)]
    [InlineData("NFCD_PointInsideOfScreen point=place useAddRect=true addX=2", true)]
    [InlineData("NFCD_SkillType skillID=zero containsType=0,1", true)]
    [InlineData("NFCD_SkillType skillID=skill containsType=0,1", true)]
    [InlineData("NFCD_SkillType skillID=skill containsType=0,2", false)]
    [InlineData("NFCD_SkillType skillID=n containsType=0,1,2,3,4", false)]
    [InlineData("NFCD_StartTime targetTime=0.5", true)]
    [InlineData("NFCD_StartTime targetTime=n", false)]
    [InlineData("NFCD_UnitIsClient targetUnit=tower", true)]
    [InlineData("NFCD_UnitIsClient targetUnit=foe", false)]
    [InlineData("NFCD_UnitIsClient targetUnit=unheardof", false)]
    [InlineData("NFCD_UnitIsDestory targetUnit=hero", false)]
    [InlineData("NFCD_UnitIsDestory targetUnit=arrow", true)]
    [InlineData("NFCD_UnitIsDestory targetUnit=foe checkHidden=true", true)]
    [InlineData("NFCD_UnitIsDestory targetUnit=unheardof", true)]
    [InlineData("NFCD_UnitIsDestory", true)]
    [InlineData("NFCD_UnitIsPveBoss opUnit=boss", true)]
    [InlineData("NFCD_UnitIsPveBoss opUnit=foe", false)]
    [InlineData("NFCD_UnitStandType targetUnit=hero standType=0", true)]
    [InlineData("NFCD_UnitStandType targetUnit=tower standType=1", true)]
    [InlineData("NFCD_UnitStandType targetUnit=flyer standType=2", true)]
    [InlineData("NFCD_UnitStandType targetUnit=flyer standType=0 ignoreDownAir=true", true)]
    [InlineData("NFCD_UnitStateType statesList=202,107", true)]
    [InlineData("NFCD_UnitStateType targetUnit=foe statesList=202,107", false)]
    [InlineData("NFCD_UnitStateType statesList=200, data=3", true)]
    [InlineData("NFCD_UnitStateType statesList=200, data=n", false)]
    [InlineData("NFCD_UnitStateType statesList=200,", false)]
    [InlineData("NFCD_UnitStateType statesList=318,", true)]
    [InlineData("NFCD_UnitTeam fromData=foe teamType=1", true)]
    [InlineData("NFCD_UnitTeam fromData=side teamType=0", false)]
    [InlineData("NFCD_UnitTeam fromData=n teamType=0", false)]
    [InlineData("NFCD_UnitType unitName=ground unitTypes=20,", true)]
    [InlineData("NFCD_UnitType unitName=ground unitTypes=22,", false)]
    [InlineData("NFCD_UnitType unitName=boss unitTypes=3,", true)]
    [InlineData("NFCD_UnitType unitName=tower opera=1 unitTypes=3,4", false)]
    [InlineData("NFCD_UnitType unitName=hero opera=2 containsTags=x,role ignoreTags=y,", true)]
    [InlineData("NFCD_UnitType unitName=hero opera=2 ignoreTags=brave,", false)]
    [InlineData("NFCD_CanControlAI", false)]
    public void A_condition_answers_from_the_state_of_the_fight(string condition, bool expected)
    {
        var flyer = Add<NFServant>("flyer", TeamType.Left, -3);
        var ground = Add<NFStage>("ground", TeamType.Left, 0);
        var block = Add<NFStage>("block", TeamType.Left, 2);
        Add<NFEnemy>("boss", TeamType.Right, 4).isBoss = true;
        flyer.Transform.Position = new(-3, 5, 0);
        // Each shape is one high: units at 0 stand on tops at -0.3.
        foreach (var (stage, width) in new[] { (ground, 20f), (block, 1) })
        {
            // With a height of 1 the top lies .5 above the position: -.8 + .5 = -.3 for ground,
            // which spans x from -10 to 10, and -.5 + .5 = 0 for block, which spans 1.5 to 2.5.
            stage.Get<BoxShape>()!.Size = new(width, 1);
            stage.Transform.Position = new(stage.Transform.Position.X, stage == block ? -.5f : -.8f, 0);
            stage.canStand = true;
            stage.standColls.Add(stage.Get<BoxShape>()!);
            Fight.teamL.upStages.Add(stage);
        }
        Fight.teamL.down = ground;
        Fight.teamL.downs.Add(ground);
        // Comes after the stages have their shapes, positions and places in the team's lists, so
        // that the map is set up from the finished layout.
        Fight.teamL.InitMapCollider(init: true);
        Arrow.MyDestroy(null);
        Foe.GetInfo()!.hidden = true;
        Hero.AddPConver(NFUnit.StatusType.VERTIGO, true);
        // This list is what the rows with data are about: 3 is in it and answers true, while n,
        // which is 5, is not and answers false.
        Hero.AddPConver(NFUnit.StatusType.SEALSKILL, "1,3");
        Hero.AddPConver(NFUnit.StatusType.IGNOREDIAUP, true);
        // Kept on the hero and not in the tree, so checkType=2 finds rage there, while n is found
        // in the tree by the default check.
        Hero.collecters["rage"] = NFCollecterBase.Create<NFCL_CustomInt>(Hero, "rage");
        // Replaces the whole table, so 20 is the only known skill. That is why n, an id of 5,
        // matches none of the types listed for it.
        GamePara.nfskill = new() { ["20"] = new() { ["category"] = 3 } };
        // The view reaches from -9 to 9 on both axes. The point place at x = 10 is therefore just
        // outside, until addX=2 widens the view enough to take it in.
        Fight.Object.Add<NFCamera>().cameraRange = new(-9, -9, 18, 18);
        Step(3);

        var info = Define($"""
            ? c {condition}
            = n NFCL_CustomInt val=5
            = zero NFCL_CustomInt
            = skill NFCL_CustomInt val=20
            = x NFCL_CustomFloat val=2.5
            = on NFCL_CustomBool val=true
            = word NFCL_CustomString target=attack
            = kind NFCL_CustomString target=servant
            = side NFCL_CustomTeamType teamType=1
            = place NFCL_CustomVector3 val=10,2,0
            = none NFCL_CustomIntList
            = some NFCL_CustomIntList vals=5,6
            = nobody NFCL_CustomUnit
            = gone NFCL_CustomEffect
            {string.Concat(World.FindAll<NFUnit>().Select(unit => $"= {unit.Name} NFCL_CustomUnit\n"))}
            """);
        var tree = Build(info, Hero);
        // Collecters were defined for active units only, but this loop visits inactive ones too;
        // the check skips those whose name the tree doesn't have. The definition can only declare
        // a unit collecter, so the unit itself has to be set after the build.
        foreach (var unit in World.FindAll<NFUnit>(inactiveToo: true)) if (tree.HasCollecter(unit.Name)) tree.SetP(unit.Name, unit.GetInfo());
        tree.SetP<FightEffect?>("gone", new SceneObject("effect").Add<ParticleEffect>());
        Assert.Equal(expected, tree.GetCondition("c"));
        // Once more with the parts of a tree that has ended.
        tree.MyStart();
        tree.MyStop();
        // The same definition now goes to another owner. A condition reused from the stopped tree
        // must answer for Foe and not keep pointing at Hero.
        tree = Build(info, Foe);
        Assert.Equal(Foe, tree.conditions["c"].unit);
    }
}
