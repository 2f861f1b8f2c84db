namespace Keepfall.Game;

/// <summary>A hero's whole health in one segment, whose colour follows the stars lost.</summary>
public sealed class NFRoleHPSliderUI : RoleHpBar
{
    protected override int hpCount => 1;

    protected override int StarsLostAt(int segment) => roleStar;
}
