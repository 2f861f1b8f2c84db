namespace Keepfall.Game;

/// <summary>The listened unit gets up again.</summary>
public sealed class NFT_OnEndResurrect : ResurrectTrigger
{
    /// <summary>With what share of its health.</summary>
    [NFFormula] public string? resurrectHPRate;

    protected override string? Answer => resurrectHPRate;

    protected override void Listen(NFHarmableUnit source) => source.OnEndResurrect += Handler;

    protected override void Unlisten(NFHarmableUnit source) => source.OnEndResurrect -= Handler;
}
