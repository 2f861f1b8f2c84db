namespace Keepfall.Game;

/// <summary>A unit whose first creator is the listened one makes another.</summary>
public sealed class NFT_OnBaseCreateUnit : CreationTrigger
{
    protected override void Listen(NFUnitInfo source) => source.OnBaseCreateUnit += Handler;

    protected override void Unlisten(NFUnitInfo source) => source.OnBaseCreateUnit -= Handler;
}
