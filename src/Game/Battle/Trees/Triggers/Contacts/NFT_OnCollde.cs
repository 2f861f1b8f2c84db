namespace Keepfall.Game;

/// <summary>The unit touches another one for the first time.</summary>
public sealed class NFT_OnCollde : ContactTrigger
{
    [NFReads<bool>] public string? startClearList;

    protected override string? ForgetName => startClearList;

    protected override void Listen(NFColliderUnit source) => source.OnCollide += Handler;

    protected override void Unlisten(NFColliderUnit source) => source.OnCollide -= Handler;
}
