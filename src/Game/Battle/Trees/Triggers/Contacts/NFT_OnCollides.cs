namespace Keepfall.Game;

/// <summary>The unit touches others for the first time.</summary>
public sealed class NFT_OnCollides : ContactsTrigger
{
    protected override void Listen(NFColliderUnit source) => source.OnCollides += Handler;

    protected override void Unlisten(NFColliderUnit source) => source.OnCollides -= Handler;
}
