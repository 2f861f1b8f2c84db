/*
 * Checks that statuses and buffs add to a unit and are taken back without a remainder. Nodes write
 * to the left hero's statuses, and the tests read the sum, directly or through Rate, before and
 * after the time has run out. Buffs are instead sent to the right hero and looked up in its
 * record.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class StatusNodeTests : NodeTest
{
    /// <summary>
    /// Rests at 1; a status value is added to it, so .5 gives 1.5.
    /// </summary>
    static float Rate => Left.GetStatusP<float>(NFUnit.StatusType.SPEEDRATE);

    [Fact]
    public void Sealed_slots_are_a_list_that_grows_and_shrinks()
    {
        foreach (var slot in (int[])[1, 2, 1]) Run("NFA_AddBuffStatus targetUnitName=me statusType=200 addType=2 buffDataStr=x", ("x", slot));
        Run("NFA_RemoveBuffStatus targetUnitName=me statusType=200 addType=2 buffDataStr=x", ("x", 1));
        // Adding keeps duplicates, giving 1,2,1. Removing takes out only the first match, which
        // leaves 2,1, and the reading node returns the slots in ascending order.
        Assert.Equal("2,1", Left.GetStatusP<string>(NFUnit.StatusType.SEALSKILL));
        Assert.Equal([1, 2], Run("NFA_RoleSkillState listenRoleName=me cantUseSkillIndexs=out").GetP<List<int>>("out"));
    }

    [Fact]
    public void A_whole_number_seals_health_and_is_removed_again()
    {
        Run("NFA_AddBuffStatus targetUnitName=me statusType=203 addType=2 buffDataStr=x", ("x", 300));
        Assert.Equal(Left.maxHp - 300, Left.hp);
        Run("NFA_RemoveBuffStatus targetUnitName=me statusType=203 addType=2 buffDataStr=x", ("x", 300));
        Assert.Equal(0, Left.SealedHp);
    }

    /// <summary>
    /// The first row runs out by itself, as .8 + .4 s is more than 1. The second is stopped long
    /// before its time. Without a stay time the status outlives its tree.
    /// </summary>
    [Theory]
    [InlineData("stayTimeStr=1", false, 1)]
    [InlineData("stayTimeStr=100", true, 1)]
    [InlineData("", true, 1.5f)]
    public void A_status_with_a_stay_time_is_taken_back_however_the_node_stops(string stay, bool stopTree, float afterwards)
    {
        var tree = Run($"NFA_SetBuffStatus targetUnitName=me status=1,11 buffDataStr=x {stay}", ("x", .5f));
        Play(.8);
        Assert.Equal(1.5f, Rate);
        if (stopTree) tree.MyStop();
        Play(.4);
        Assert.Equal(afterwards, Rate);
    }

    [Fact]
    public void A_curve_drives_the_rate_and_leaves_nothing_behind()
    {
        Run("NFA_BuffCurveControl statusType=1 stayTime=1 animationCurve=0;0.5;0;0;0;1;-0.5;0;0;0");
        Assert.Equal(1.5f, Rate);
        Play(.8);
        // The curve falls from .5 to -.5 within a second, so at .8 s the rate is well below 1.
        // Once it is over, nothing may remain.
        Assert.InRange(Rate, .5f, .8f);
        Play(.4);
        Assert.Equal(1, Rate);
    }

    [Theory]
    [InlineData("addTargetUnit=foe", true)]
    [InlineData("addTargetUnit=out", false)]
    public void A_buff_becomes_a_layer_of_a_state_or_destroys_itself(string target, bool layered)
    {
        Run($"NFA_NotificationAddBuff addToUnit=foe addBuffName={Buff}");
        Play(.2);
        // Hits on other buffs are avoided by asking for the creator. The record is kept, not the
        // unit, so that destroyed can still be read afterwards.
        var buff = Right.GetInfo()!.nowBuffs.Single(record => record.creater == Left.GetInfo());
        // "out" is null, so the second row has no target, and the buff must end itself instead of
        // adding a state.
        Run(buff.unit!, $"NFA_AddBuffElementToStateManager buffStateType=10 stateTime=5 {target}");
        Play(.2);
        Assert.Equal((layered, !layered), (Right.BlindState, buff.destroyed));
    }
}
