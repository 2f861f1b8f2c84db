namespace Keepfall.Game;

/// <summary>Other units come into the unit's range.</summary>
public sealed class NFT_OnCollideEnters : ContactsTrigger
{
    protected override void Listen(NFColliderUnit source) => source.OnColliderTriggerEnters += Handler;

    protected override void Unlisten(NFColliderUnit source) => source.OnColliderTriggerEnters -= Handler;
}
