/*
 * Subscribes to the collider's OnColliderTriggerLeaves, which delivers its contacts as one array
 * for ContactsTrigger to write.
 */
namespace Keepfall.Game;

/// <summary>Other units leave the unit's range.</summary>
public sealed class NFT_OnCollideLeaves : ContactsTrigger
{
    protected override void Listen(NFColliderUnit source) => source.OnColliderTriggerLeaves += Handler;

    protected override void Unlisten(NFColliderUnit source) => source.OnColliderTriggerLeaves -= Handler;
}
