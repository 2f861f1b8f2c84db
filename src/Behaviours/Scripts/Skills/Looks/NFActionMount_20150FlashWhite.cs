namespace Keepfall.Game;

/// <summary>Passes a unit's hit flash on to the marked object beside it, so that only that one flashes. It must be the unit's first colour control.</summary>
public sealed class NFActionMount_20150FlashWhite : AddColorControl
{
    AddColorControl? addColorControl;

    public override void SetFlashWhiteRate(float rate)
    {
        addColorControl ??= Object.Parent?.FindBelow<NFActionMount_Flag>()?.Get<AddColorControl>();
        addColorControl?.SetFlashWhiteRate(rate);
    }

    /// <summary>Empty, because the base class would collect the visuals of this object.</summary>
    protected override void OnWake() { }

    protected override void OnDisable() => addColorControl = null;
}
