/*
 * Checks how modifiers laid over a unit's row change what the unit reports, and which changes its
 * listeners hear of. Numbers, texts and on/off states all go in through AddPConver, while bonus
 * and reduction rates have calls of their own; each is taken out again by passing the same status
 * and value. The constructor hooks three listeners that write to one shared list, so the state
 * tests can compare the exact order and number of notices. Numbers are read back both through the
 * status and through the row's name, which must agree.
 */
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game.Tests;

public class StatusModifierTests : BattleTest
{
    readonly List<string> told = [];

    public StatusModifierTests()
    {
        Unit.OnFrozenChanged += (_, on) => told.Add($"frozen {on}");
        Unit.OnVertigoChanged += (_, on) => told.Add($"stunned {on}");
        Unit.OnStopLogicChanged += (_, on) => told.Add($"stopped {on}");
    }

    /// <summary>
    /// The largest override replaces the 10, then the summed bonuses multiply it, then the summed
    /// reductions: 4 * 1.5 * .5 = 3. Reductions add up before they apply, so .5 and .4 leave 1, not
    /// 3, and 1.5 stops at 0. A negative bonus sum counts as none, and the energycd bonus of 1.5 is
    /// cut to a doubling.
    /// </summary>
    [Theory]
    // Overrides, bonuses, reductions; the row says 10.
    [InlineData("attack", new[] { 2f, 5, 3 }, new float[0], new float[0], 5)]
    [InlineData("attack", new float[0], new[] { .5f, .3f }, new float[0], 18)]
    [InlineData("attack", new float[0], new[] { -.4f }, new float[0], 10)]
    [InlineData("attack", new float[0], new float[0], new[] { .5f, .4f }, 1)]
    [InlineData("attack", new float[0], new float[0], new[] { 1.5f }, 0)]
    [InlineData("attack", new[] { 4f }, new[] { .5f }, new[] { .5f }, 3)]
    [InlineData("energycd", new float[0], new[] { 1.5f }, new float[0], 20)]
    [InlineData("speedrate", new float[0], new float[0], new[] { .9f }, 3)]
    [InlineData("jumpspeed", new float[0], new float[0], new[] { .9f }, 3)]
    public void Overrides_then_bonuses_then_reductions_change_a_number(string name, float[] overrides, float[] bonuses, float[] reductions, float expected)
    {
        // This is the floor for the two speed rows: a reduction of .9 would leave 1, but .3 of 10
        // keeps 3.
        GamePara.MinSpeedRate = .3f;
        Unit.Init([]);
        var unit = NewUnit<NFUnit>(1, new() { [name] = 10f });
        var status = Enum.Parse<NFUnit.StatusType>(name, ignoreCase: true);
        foreach (var value in overrides) unit.AddPConver(status, value);
        foreach (var rate in bonuses) unit.AddPRateAdd(status, rate);
        foreach (var rate in reductions) unit.AddPRateDiff(status, rate);
        Assert.Equal(expected, unit.GetStatusP<float>(status), .0001f);
        Assert.Equal(expected, unit.GetP<float>(name), .0001f);
        Assert.Equal(10, unit.GetP<float>(name, noSec: true));

        foreach (var value in overrides) unit.RemovePConver(status, value);
        foreach (var rate in bonuses) unit.RemovePRateAdd(status, rate);
        foreach (var rate in reductions) unit.RemovePRateDiff(status, rate);
        Assert.Equal(10, unit.GetStatusP<float>(status));
    }

    [Fact]
    public void The_last_text_and_the_last_state_count()
    {
        Unit.AddPConver(SEALSKILL, "1");
        Unit.AddPConver(SEALSKILL, "2");
        Assert.Equal("2", Unit.GetStatusP<string>(SEALSKILL));
        Unit.AddPConver(CANFLY, true);
        Unit.AddPConver(CANFLY, false);
        Assert.False(Unit.CanFlyState);
        // Taking out the later false brings the earlier true back, so entries are kept and not
        // overwritten.
        Unit.RemovePConver(CANFLY, false);
        Assert.True(Unit.CanFlyState);
    }

    [Fact]
    public void A_state_holds_as_long_as_anyone_wants_it_and_is_told_once()
    {
        // Two requests need two removals. Only the first request and the last removal reach the
        // listener.
        Unit.AddPConver(STOPLOGIC, true);
        Unit.AddPConver(STOPLOGIC, true);
        Unit.RemovePConver(STOPLOGIC, true);
        Assert.True(Unit.PauseRoutine);
        Unit.RemovePConver(STOPLOGIC, true);
        Assert.Equal(["stopped True", "stopped False"], told);
    }

    [Theory]
    [InlineData(FROZEN, IGNOREFROZEN, "frozen")]
    [InlineData(VERTIGO, IGNOREVERTIGO, "stunned")]
    public void An_immunity_holds_a_state_back_and_lets_it_through_when_it_ends(NFUnit.StatusType state, NFUnit.StatusType immunity, string name)
    {
        Unit.AddPConver(immunity, true);
        Unit.AddPConver(state, true);
        Assert.Equal((false, false), (Unit.GetStatusP<bool>(state), (bool)Unit.GetStatusP(state)!));
        Assert.Empty(told);
        // The state was stored while the immunity hid it, so ending the immunity is what raises
        // the notice.
        Unit.RemovePConver(immunity, true);
        Assert.Equal([name + " True"], told);
    }

    [Fact]
    public void Who_can_not_fall_does_not_remember_a_fall()
    {
        // Unlike frozen and stunned, a fall that meets its immunity is not stored, so nothing
        // appears when the immunity ends.
        Unit.AddPConver(IGNOREFELL, true);
        Unit.AddPConver(FELL, true);
        Unit.RemovePConver(IGNOREFELL, true);
        Assert.False(Unit.GetStatusP<bool>(FELL));
    }

    [Fact]
    public void A_listener_that_fails_changes_nothing()
    {
        Unit.OnBlindChanged += (_, _) => throw new InvalidOperationException("no eyes");
        Unit.AddPConver(BLIND, true);
        Assert.True(Unit.BlindState);
        Assert.Contains("no eyes", Assert.Single(Errors));
    }

    [Fact]
    public void A_status_follows_its_row()
    {
        var unit = NewUnit<NFUnit>(1, new() { ["attack"] = 10 });
        unit.AddPRateAdd(ATTACK, .5f);
        // The bonus is worked out from the row at reading time: 20 * 1.5 = 30, where a result
        // fixed at adding would stay 15.
        unit.SetP("attack", 20);
        Assert.Equal((30, 30), (unit.GetStatusP<float>(ATTACK), unit.GetP<int>("attack")));
    }
}
