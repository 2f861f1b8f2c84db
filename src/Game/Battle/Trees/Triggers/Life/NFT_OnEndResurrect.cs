namespace Keepfall.Game;

/// <summary>The listened unit finishes resurrecting.</summary>
public sealed class NFT_OnEndResurrect : ResurrectTrigger
{
    /// <summary>Share of its maximum health that it comes back with.</summary>
    [NFFormula] public string? resurrectHPRate;

    protected override string? Answer => resurrectHPRate;

    protected override void Listen(NFHarmableUnit source) => source.OnEndResurrect += Handler;

    protected override void Unlisten(NFHarmableUnit source) => source.OnEndResurrect -= Handler;
}
