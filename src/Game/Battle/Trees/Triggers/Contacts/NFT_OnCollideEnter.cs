namespace Keepfall.Game;

/// <summary>Another unit comes into the unit's range.</summary>
public sealed class NFT_OnCollideEnter : ContactTrigger
{
    protected override void Listen(NFColliderUnit source) => source.OnCollideTriggerEnter += Handler;

    protected override void Unlisten(NFColliderUnit source) => source.OnCollideTriggerEnter -= Handler;
}
