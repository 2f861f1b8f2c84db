namespace Keepfall.Game;

/// <summary>The health bar of the beaver's dam, and the progress of its repair.</summary>
[Needs(Repairing, Progress, Duration)]
public sealed class NFActionMount_50033Control : TwinBarDisplay
{
    const string Repairing = "修复中", Progress = "修复进度", Duration = "修复时间";

    public Template repairSliderTemplate = null!;

    protected override Template SecondTemplate => repairSliderTemplate;

    protected override float SecondValue => Need<bool>(Repairing, noSec: true) ? Need<float>(Progress, noSec: true) / Need<float>(Duration, noSec: true) : 0;

    protected override (float Health, float Second) Heights => (LowerBar, UpperBar);
}
