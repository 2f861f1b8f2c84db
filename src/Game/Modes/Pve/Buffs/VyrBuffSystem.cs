/*
 * Passes the world to each VyrBuffComponent, whose buffs need it for effects and damage.
 */
namespace Keepfall.Game;

public sealed class VyrBuffSystem : TSSystem<VyrBuffComponent>
{
    protected override void Update(VyrBuffComponent buffs) => buffs.Run(world);
}
