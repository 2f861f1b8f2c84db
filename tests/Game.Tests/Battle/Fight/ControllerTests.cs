/*
 * Checks the one-time gates that can restrict the player's attacks and skills, and the choice of
 * the locked unit. A gate is a delegate on Player set by a Restart call; it answers null to refuse
 * or a point to accept, and removes itself once used up.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>What the player's control does by itself.</summary>
public sealed class ControllerTests : CastTest
{
    /// <summary>
    /// Spans 0 to 10 in x for both gates, but they treat the edge differently: x=10 is refused for
    /// an attack and accepted for a skill.
    /// </summary>
    static readonly Area range = new(0, 0, 10, 4);

    [Fact]
    public void The_attack_gate_takes_one_attack_strictly_inside_its_range()
    {
        Player.RestartAttackTask(range, overTask: () => new(7, 7));
        Assert.Null(Player.OnNewGuideCheckAttack!(new(10, 2)));
        Assert.Equal(new Vector2(7, 7), Player.OnNewGuideCheckAttack(new(9, 2)));
        Assert.Null(Player.OnNewGuideCheckAttack);
    }

    /// <summary>
    /// While aiming, the answer is x=5, the middle of the range, instead of the given 10, and the
    /// gate stays for the real use. Another skill, an automatic use or a point outside gets null
    /// and leaves the gate in place too.
    /// </summary>
    [Theory]
    [InlineData(10, 5, false, false, 10f)]
    [InlineData(10, 5, false, true, 5f)]
    [InlineData(11, 5, false, false, null)]
    [InlineData(3, 6, false, false, null)]
    [InlineData(3, 5, true, false, null)]
    public void The_skill_gate_takes_one_aimed_use_of_its_skill(float x, int skill, bool auto, bool aiming, float? answer)
    {
        Player.RestartSkillTask(range, skillID: 5);
        Assert.Equal(answer, Player.OnNewGuideCheckSkill!(new(x, 1), skill, auto, aiming)?.X);
        Assert.Equal(answer is not null && !aiming, Player.OnNewGuideCheckSkill is null);
    }

    [Fact]
    public void A_destroyed_lock_passes_to_the_opposing_hero()
    {
        Player.SetAutoLockUnit(Tower);
        Player.SetAutoLockUnit(FoesTower);
        Assert.Equal([FoesTower.GetInfo()!], Player.autoLockUnitHS);
        Player.autoLockUnit = FoesTower;
        FoesTower.MyDestroy(NFDestroyEvent.OfItself(FoesTower));
        Assert.Same(Foe, Player.autoLockUnit);
        Assert.Empty(Player.autoLockUnitHS);
    }

    [Fact]
    public void Without_projectiles_the_nearest_intruder_is_struck_twice_a_second()
    {
        GamePara.NoBallisticShoot = true;
        Hero.Transform.Position = new(-10, 0, 0);
        // The hero stands at -10, so near is 4 away and far 7; the third unit is only 1 away but
        // on the other side and must be ignored.
        var near = Add<NFServant>("near", TeamType.Right, -6);
        var far = Add<NFServant>("far", TeamType.Right, -3);
        Add<NFServant>("behind", TeamType.Right, -11);
        var strikes = 0;
        near.OnHarm += harm => strikes += harm.noBallisticAttack ? 1 : 0;
        Player.MyStart(Hero);
        Step(27);
        Assert.Equal(2, strikes);

        near.Transform.Position = new(1, 0, 0);
        Step();
        Assert.Same(far, Player.autoLockUnit);
    }
}
