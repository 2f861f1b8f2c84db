namespace Keepfall.Game;

/// <summary>Keeps the projectiles.</summary>
public sealed class NFArrowManager : NFUnitManager<NFArrow, NFArrowManager>
{
    public override string showName => "正在打磨箭矢";
}
