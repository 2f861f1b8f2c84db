namespace Keepfall.Game;

/// <summary>Gives a part of the view, which has looks of its own, one of them.</summary>
public sealed class VControlSetStatus : VControlBase
{
    public VStatusController target = null!;
    public string status = "";

    /// <summary>A part that is gone needs no look.</summary>
    public override void Apply() => target.Live()?.Apply(status);

    public override string GetName() => $"设置状态[{NameOf(target)}]->{status}";
}
