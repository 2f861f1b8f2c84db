namespace Keepfall.Game;

/// <summary>The colour control of a servant without pictures: it passes its hit flash on to the block that it stands for.</summary>
public sealed class NFActionMount_10100FlashWhite : AddColorControl
{
    [RunTime] public AddColorControl? addColorControl;

    public override void InitDatas() { }

    public override void SetFlashWhiteRate(float rate) => addColorControl.Live()?.SetFlashWhiteRate(rate);
}
