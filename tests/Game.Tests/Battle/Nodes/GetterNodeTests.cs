/*
 * Checks nodes that read facts from a unit, set values on it, or keep a target or a position up to
 * date. The constructor builds a servant whose place, speed, angles and health give known answers,
 * and the tests run a node on it or hand its record to a node of another unit under the key
 * "other". Results are read from the blackboard of the tree that RunNode returns, for the plain
 * getters without a step in between.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>The nodes that read facts off units or hand values to them.</summary>
public sealed class GetterNodeTests : MotionTest
{
    readonly NFServant servant;

    public GetterNodeTests()
    {
        // The servant refers to this skill row through its depend of 7. Its fightcategory is read
        // as "3 5": the word, the empty piece and the second 3 drop out.
        GamePara.nfskill = new() { ["7"] = new() { ["category"] = 2, ["quality"] = 1, ["fightcategory"] = "3|word||3|5" } };
        servant = Body<NFServant>(row: new() { ["hp"] = 200f, ["depend"] = 7, ["reach"] = 6f }, at: new(3, 1), side: Fight.teamR);
        // The row gives 200 as full health, so the rate read later is 50 / 200 = 0.25.
        servant.hp = 50;
        servant.trans!.speed = new(2, -1);
        // Turned by 90 degrees, (-1, 0) becomes (0, -1), the answer for dire=1 of this unit on the
        // right, and (0, 1) becomes (-1, 0), the answer for dire=2.
        servant.Transform.LocalAngles = V(0, 0, 90);
        servant.Transform.LocalScale = V(1, 1.5f, 1);
        // Comes after place, angles and scale are set, so that the recorded positions take them
        // in.
        servant.posInfos.Update(servant, forced: true);
    }

    /// <summary>
    /// The result key starts as "untouched", which tells a node that wrote nothing from one that
    /// wrote an empty or zero result. "nobody" is on the board but null, while "unknown" is not on
    /// it; neither may log an error.
    /// </summary>
    [Theory]
    [InlineData("NFA_GetUnitPos unitName=me worldSpace=true unitPos=out", "3,1")]
    [InlineData("NFA_GetUnitTopPos unitName=me worldSpace=true unitPos=out", "3,1")]
    [InlineData("NFA_GetUnitHeartPos unitName=me unitHeartPos=out", "3,1")]
    [InlineData("NFA_GetUnitHeartPos unitName=nobody unitHeartPos=out", "untouched")]
    [InlineData("NFA_GetUnitDirection unitName=me dire=1 endPos=out", "0,-1")]
    [InlineData("NFA_GetUnitDirection unitName=me dire=2 endPos=out", "-1")]
    [InlineData("NFA_GetUnitTowards unitName=me towardsType=3 towards=out", "0,-1")]
    [InlineData("NFA_GetUnitSpeed opUnit=me speed=out", "2,-1")]
    [InlineData("NFA_GetUnitColliderSize opUnit=me colLength=out", "1.5")]
    [InlineData("NFA_GetUnitColliderSize opUnit=nobody colLength=out", "0")]
    [InlineData("NFA_GetUnitLength opUnit=me length=out", "1")]
    [InlineData("NFA_GetUnitTransPosState transPosState=out", "False")]
    [InlineData("NFA_GetUnitTeamType nfUnitName=me unitTeamType=out", "Right")]
    [InlineData("NFA_GetClientTeamType clientTeamType=out", "Left")]
    [InlineData("NFA_GetGameTime nowGameTime=out", "0")]
    [InlineData("NFA_GetUnitCreate createUnitName=out", "")]
    [InlineData("NFA_GetHPState rateHP=out", "0.25")]
    [InlineData("NFA_GetHPState sealHP=out", "0")]
    [InlineData("NFA_GetUnitSkillInfo checkUnitName=me skillCategory=out", "2")]
    [InlineData("NFA_GetUnitSkillInfo checkUnitName=nobody skillInfoType=1 skillID=out", "untouched")]
    [InlineData("NFA_GetUnitSkillInfo checkUnitName=nobody skillInfoType=2 skillInfos=out", "")]
    [InlineData("NFA_GetUnitSkillInfo checkUnitName=me skillInfoType=3 fightCategory=out", "3 5")]
    [InlineData("NFA_GetUnitInfoData unitName=me unitInfoDataType=3 outInt=out", "7")]
    [InlineData("NFA_GetUnitInfoData unitName=me unitInfoDataType=5 inKey=reach intCheckType=float outData=out", "6")]
    [InlineData("NFA_GetBuff targetUnitName=unknown templateId=BF_1 pDataName=out", "untouched")]
    [InlineData("NFA_OperationData nfUnit=me data=reach collectorValue=out", "6")]
    [InlineData("NFA_GetTargetUnitPData targetUnitName=me pDataName=reach setToName=out", "6")]
    [InlineData("NFA_GetTargetUnitPData targetUnitName=me pDataName=missing setToName=nobody hasP=out", "False")]
    public void A_getter_writes_what_it_reads(string node, string expected)
    {
        Assert.Equal(expected, Text(RunNode(servant, node, ("out", "untouched"), ("nobody", null)).blackboard["out"]));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The servant has no value "fresh", so without isForce the read falls back to -1. The third
    /// case adds a second line to the node text, which declares gift as a collecter; the servant
    /// then gets a collecter as well and not just a value.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData(" isForce=true", true)]
    [InlineData(" isForce=true\n= gift NFCL_CustomFloat val=4", true)]
    public void A_unit_gets_a_new_value_only_by_force(string more, bool gets)
    {
        RunNode(Unit, "NFA_SetTargetUnitPData targetUnitName=other pDataName=fresh getFromName=gift" + more, ("other", servant.GetInfo()), ("gift", 4f));
        Assert.Equal(gets ? 4 : -1, servant.GetDefP("fresh", -1f));
        Assert.Equal(more.Contains("NFCL"), servant.HasCollecter("fresh"));
        // Even a forced value stays out of the unit's base row.
        Assert.False(servant.baseInfo.ContainsKey("fresh"));
    }

    [Fact]
    public void An_arrow_keeps_its_target_only_while_that_lives()
    {
        var arrow = Body<NFArrow>();
        RunNode(arrow, "NFA_SetTargetUnit opUnit=me targetUnit=other", ("other", servant.GetInfo()));
        Assert.Same(servant, arrow.targetUnit);
        servant.MyStop();
        Assert.Null(arrow.targetUnit);
    }

    /// <summary>
    /// The aim (4, 10) lies at about 68 degrees, above the band of 10 to 45. The limited unit keeps
    /// x = 4 and comes down to the 45 degree line, y = 4.
    /// </summary>
    [Theory]
    [InlineData(false, 4, 10)]
    [InlineData(true, 4, 4)]
    public void A_unit_follows_a_point_within_its_band_of_angles(bool limited, float x, float y)
    {
        var body = Body(row: new() { ["角度限制"] = limited, ["角度限制范围"] = new Vector2(10, 45) });
        body.creater = Body().GetInfo();
        var tree = RunNode(body, "NFA_GetFollowMouseClickPos mouseClickPos=aim followSpeed=pace posCollector=out",
            ("aim", V(4, 10)), ("pace", 4f), ("out", null));
        // 100 steps are 4 s, and at pace 4 that is a way of 16, more than the 10.8 to the aim.
        for (var i = 0; i < 100; i++) Step();
        Near(new(x, y), tree.GetP<Vector3>("out").XY(), .11f);
        Near(new(x, y), PlaceOf(body), .11f);
    }
}
