/*
 * Runs single nodes that harm, heal, lock or feed units in a live fight, then compares the hits,
 * health and energy that come out. HitsOn collects amounts from the moment it is called, so it is
 * set up before the node runs. Nodes whose effect arrives later are followed by a short Play
 * before the check.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class HarmNodeTests : NodeTest
{
    [Fact]
    public void Harm_is_rated_by_the_target_and_never_below_one_on_itself()
    {
        var servant = Create(NFUnitType.Servants, Servant);
        var (wall, own) = (HitsOn(Wall), HitsOn(servant));
        // The raw harm 0.4 further down arrives as 1. Amounts are rounded to two places by HitsOn,
        // hence 26.67.
        Run(servant, "NFA_Harm unitName=wall harm=attack*2", ("wall", Wall), ("attstagerate", .5f));
        Run(servant, "NFA_Harm unitName=me harm=0.4");
        servant.AddPRateAdd(NFUnit.StatusType.ATTACK, .5f);
        Run(servant, "NFA_Harm unitName=me harm=attack*2");
        Assert.Equal([20], wall);
        Assert.Equal([1, 26.67f], own);
    }

    /// <summary>
    /// The first two rows differ only in the flipped filter. In the last two the wall's tag both
    /// exempts and excludes it: the exemption wins until hasTagIgnoreMore is set.
    /// </summary>
    [Theory]
    [InlineData("filter=0;1;1;1;1 ignoreTargetFilter=true", true)]
    [InlineData("filter=1;0;0;0;0 ignoreTargetFilter=true", false)]
    [InlineData("filter=0;1;1;1;1 ignoreTargetFilter=true boomSelfTeam=2", false)]
    [InlineData("filter=0;1;1;1;1 ignoreTargetFilter=true ignoreList=spared", false)]
    [InlineData("filter=0;1;1;1;1 hasTagNontIgnore=stage, hasTagIgnore=stage,", true)]
    [InlineData("filter=0;1;1;1;1 hasTagNontIgnore=stage, hasTagIgnore=stage, hasTagIgnoreMore=true", false)]
    public void A_blast_hits_what_its_filter_and_tags_let_through(string parameters, bool hit)
    {
        var hits = HitsOn(Wall);
        // One unit above the wall's heart lies well inside the range of 2, so a miss can only come
        // from the parameters.
        var bomb = Create(NFUnitType.Servants, Servant, Wall.heart!.Position + Vector3.UnitY);
        Run(bomb, $"NFA_BoomHarm inBoomRange=2 needSync=true {parameters}", ("spared", new List<NFUnitInfo> { Wall.GetInfo()! }));
        Play(.2);
        Assert.Equal(hit ? [20] : [], hits);
    }

    [Fact]
    public void A_contact_harms_the_target_and_wears_the_piercing_unit_down()
    {
        var drill = (NFColliderUnit)Create(NFUnitType.Servants, Servant);
        drill.info["penetration"] = 10;
        Wall.info["hardness"] = 4;
        var (wall, own) = (HitsOn(Wall), HitsOn(drill));
        // The contact is stored on the unit and not on a blackboard, because each Run builds a
        // tree of its own and both nodes need it.
        var contact = NFCollideEvent.Create(drill, Wall);
        drill.CreateOrSetP<NFCL_CustomObj, object?>("contact", contact);
        Run(drill, "NFA_CollideHarm eventName=contact");
        Run(drill, "NFA_CollidePenetration collideBBName=contact");
        Assert.Equal([20], wall);
        // Hardness 4 against penetration 10 costs the drill 4/10 of its health and leaves 10 - 4 =
        // 6 penetration.
        Assert.Equal([drill.info.GetVal("hp", 0f) * .4f], own);
        Assert.Equal(6, drill.GetP<int>("penetration"));
    }

    [Fact]
    public void Health_is_overwritten_healed_and_locked()
    {
        var full = Left.maxHp;
        // The out value is the health from before the change, which equals the old maximum.
        var tree = Run("NFA_ChangeUnitHpValue opUnit=me currentValue=out changeValue=low changeMaxValue=max", ("low", 100f), ("max", 2000f));
        Assert.Equal((full, 100, 2000), (tree.GetP<float>("out"), Left.hp, Left.maxHp));

        Run("NFA_AddHp targetUnit=me addType=1 value=share", ("share", .1f));
        Play(.2);
        // A share of .1 of the new maximum 2000 is 200, so 100 becomes 300; 400 is accepted as
        // well.
        Assert.Contains(Left.hp, (float[])[300, 400]);

        // Since "out" is null, the lock falls on the tree's own unit, Left. The 5000 harm exceeds
        // its maximum of 2000, so only the lock can leave 50.
        Run("NFA_LockHP opUnit=out lockHpValue=50");
        Run(Right, "NFA_Harm unitName=hero harm=5000", ("hero", Left));
        Play(.2);
        Assert.Equal(50, Left.hp);
    }

    [Fact]
    public void Energy_is_given_up_to_a_maximum_that_can_be_raised()
    {
        Run("NFA_OperationMaxEnergy inValueInt=2.9");
        Run("NFA_AddEnergy targetUnit=me value=50");
        Assert.Equal(12, Run("NFA_OperationMaxEnergy operationType=1 outValueInt=out").GetP<float>("out"));
        Assert.Equal(12, Run("NFA_OperationEnergy targetUnit=me outEnergy=out").GetP<float>("out"));
    }
}
