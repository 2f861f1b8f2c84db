namespace Keepfall.Game;

/// <summary>A unit whose root creator is the listened unit creates another.</summary>
public sealed class NFT_OnBaseCreateUnit : CreationTrigger
{
    protected override void Listen(NFUnitInfo source) => source.OnBaseCreateUnit += Handler;

    protected override void Unlisten(NFUnitInfo source) => source.OnBaseCreateUnit -= Handler;
}
