namespace Keepfall.Game;

/// <summary>The listened unit has died and starts resurrecting.</summary>
public sealed class NFT_OnStartResurrect : ResurrectTrigger
{
    /// <summary>Seconds until it gets up.</summary>
    [NFFormula] public string? waitResurrectTime;

    protected override string? Answer => waitResurrectTime;

    protected override void Listen(NFHarmableUnit source) => source.OnStartResurrect += Handler;

    protected override void Unlisten(NFHarmableUnit source) => source.OnStartResurrect -= Handler;
}
