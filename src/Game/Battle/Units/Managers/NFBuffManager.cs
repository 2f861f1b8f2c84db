/*
 * Pools buffs through NFUnitManager, adding only the loading screen's text.
 */
namespace Keepfall.Game;

public sealed class NFBuffManager : NFUnitManager<NFBuff, NFBuffManager>
{
    public override string showName => "正在准备法术";
}
