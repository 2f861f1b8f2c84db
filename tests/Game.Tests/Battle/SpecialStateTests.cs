/*
 * Runs units through states that begin with one call and end by themselves: staggering, falling,
 * standing on the ground and charging a skill. Tests add a status with `AddPConver` or send a
 * storage event, advance the steps, and check the status on both sides of the expected end. What
 * others are told is collected in `heard`, in order.
 */
using static Keepfall.Game.NFStorageStateEvent.StorageStateType;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game.Tests;

/// <summary>Staggering, falling down, leaving the ground and charging a skill.</summary>
public class SpecialStateTests : MotionTest
{
    [Fact]
    public void A_stagger_slows_for_its_time_and_then_stops_the_unit()
    {
        var unit = Body<Special>(row: new() { ["spasticity"] = .1f });
        unit.trans!.SetSpeed(1, 0);
        unit.AddPConver(SPASTICITY, true);
        Step();
        // A second stagger one step later must not push the end back: the unit is slowed to .1
        // through step four, and step five restores the rate to 1 and sets its speed to 0.
        unit.AddPConver(SPASTICITY, true);
        Step(3);
        Assert.Equal(.1f, unit.GetStatusP<float>(SPEEDRATE));
        Step();
        Assert.Equal((1, 0), (unit.GetStatusP<float>(SPEEDRATE), unit.trans.speed.X));
    }

    [Fact]
    public void A_fall_lasts_its_time_however_many_caused_it()
    {
        var unit = Body<Special>();
        unit.AddPConver(FELL, true);
        unit.AddPConver(FELL, true);
        // The end lies between steps 49 and 52, although the fall was added twice and never
        // removed. Causes do not add up their times.
        Step(49);
        Assert.True(unit.GetStatusP<bool>(FELL));
        Step(3);
        Assert.False(unit.GetStatusP<bool>(FELL));
    }

    [Fact]
    public void A_fall_does_not_come_back_when_an_immunity_ends()
    {
        var unit = Body<Special>();
        unit.AddPConver(FELL, true);
        Step(10);
        unit.AddPConver(IGNOREFELL, true);
        // Long enough for the fall to run out under the immunity, so removing the immunity must
        // not uncover it again.
        Step(50);
        unit.RemovePConver(IGNOREFELL, true);
        Assert.False(unit.GetStatusP<bool>(FELL));
    }

    [Fact]
    public void The_opposing_side_hears_when_a_unit_stands_on_the_ground_and_leaves_it()
    {
        List<int> heard = [];
        // The platform reaches from x -5 to 5 with its top at height 0, under the unit. Lifting
        // the unit to height 2 then takes it off the ground.
        Fight.teamL.down = Platform(Fight.teamL, new(-5, -1, 10, 1));
        Fight.teamR.OnStandLandState += change => heard.Add((int)change.stateType);
        var unit = Body<Special>();
        unit.checkStandLand = true;
        Step(2);
        unit.PlaceAt(V(0, 2));
        Step(2);
        Assert.Equal([0, 1], heard);
    }

    [Theory]
    [InlineData(false, "Begin Begin Max End")]
    [InlineData(true, "Begin Begin Max Cancel")]
    public void A_charge_holds_its_unit_until_it_ends_or_loses_its_skill(bool skillGoes, string events)
    {
        List<NFStorageStateEvent.StorageStateType> heard = [];
        var storage = Fight.Object.Add<NFStorage>();
        storage.OnStorage += e => heard.Add(e.stateType);
        Unit.skillInfos.Add(new() { id = 7 });
        var charge = NFStorageStateEvent.Create(Unit.GetInfo(), NFStorageStateEvent.StorageStateType.Begin, 1, 0, 7);
        storage.StorageEvent(charge);
        // The repeated event is passed on, hence two `Begin` in the expected text, but the charge
        // still reaches `Max` only once.
        storage.StorageEvent(charge);
        World.RunFor(2, .04);
        Assert.Equal((true, true, true), State());

        // In the cancel case no event is sent. The storage must notice by itself that skill 7 is
        // gone, announce `Cancel` and release the unit.
        if (skillGoes) Unit.skillInfos.Clear();
        else storage.StorageEvent(charge.Clone().ChangeType(End));
        World.RunFor(.2, .04);
        Assert.Equal((false, false, false), State());
        Assert.Equal(events, string.Join(' ', heard));

        (bool, bool, bool) State() => (storage.HasStorage(Unit.GetInfo()), Unit.IsSelfHoldState, Unit.GetStatusP<bool>(CANTATTACK));
    }

    /// <summary>
    /// Adds nothing, so the tests see the behaviour of `NFSpecialActionUnit` itself.
    /// </summary>
    sealed class Special : NFSpecialActionUnit;
}
