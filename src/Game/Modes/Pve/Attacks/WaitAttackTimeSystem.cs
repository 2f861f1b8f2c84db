/*
 * Counts down the delay before a monster may attack; removing the component is what lets the
 * attack systems proceed.
 */
namespace Keepfall.Game;

public sealed class WaitAttackTimeSystem : TSSystem<WaitAttackTimeComponent>
{
    protected override void Update(WaitAttackTimeComponent wait)
    {
        if (wait.countTime <= 0) wait.entity!.RemoveTsComponent(wait);
        else wait.countTime -= TSWorld.baseUpdateTime;
    }
}
