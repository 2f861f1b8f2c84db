namespace Keepfall.Game;

/// <summary>Applies a status of a nested <see cref="VStatusController"/>.</summary>
public sealed class VControlSetStatus : VControlBase
{
    public VStatusController target = null!;
    public string status = "";

    /// <summary>Skips a missing target, where other setters throw.</summary>
    public override void Apply() => target.Live()?.Apply(status);

    public override string GetName() => $"设置状态[{NameOf(target)}]->{status}";
}
