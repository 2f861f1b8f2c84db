namespace Keepfall.Game;

/// <summary>The listened unit lies dead and will get up again.</summary>
public sealed class NFT_OnStartResurrect : ResurrectTrigger
{
    /// <summary>For how many seconds it lies there.</summary>
    [NFFormula] public string? waitResurrectTime;

    protected override string? Answer => waitResurrectTime;

    protected override void Listen(NFHarmableUnit source) => source.OnStartResurrect += Handler;

    protected override void Unlisten(NFHarmableUnit source) => source.OnStartResurrect -= Handler;
}
