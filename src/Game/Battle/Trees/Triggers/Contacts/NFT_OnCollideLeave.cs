/*
 * Subscribes to the collider's OnCollideTriggerLeave, which delivers one contact per event for
 * ContactTrigger to write.
 */
namespace Keepfall.Game;

/// <summary>Another unit leaves the unit's range.</summary>
public sealed class NFT_OnCollideLeave : ContactTrigger
{
    protected override void Listen(NFColliderUnit source) => source.OnCollideTriggerLeave += Handler;

    protected override void Unlisten(NFColliderUnit source) => source.OnCollideTriggerLeave -= Handler;
}
