namespace Keepfall.Game;

/// <summary>A hero's health in a segment for each star; a lost star takes the top one away.</summary>
public sealed class NFRoleHPSliderUI_new : RoleHpBar
{
    protected override int hpCount => NFRole.Stars;

    protected override int SegmentsLeft => hpCount - roleStar;

    protected override int StarsLostAt(int segment) => hpCount - 1 - segment;
}
