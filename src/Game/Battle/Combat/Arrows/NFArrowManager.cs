/*
 * Applies the generic unit manager to projectiles, adding only a display text.
 */
namespace Keepfall.Game;

public sealed class NFArrowManager : NFUnitManager<NFArrow, NFArrowManager>
{
    public override string showName => "正在打磨箭矢";
}
