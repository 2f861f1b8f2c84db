namespace Keepfall.Game;

/// <summary>The owl's stare. It always picks a castle part, and keeps it until that part is destroyed.</summary>
[Needs("攻击间隔")]
public sealed class NFActionMount_02730 : LockingRayTurret
{
    protected override string? LockTag => null;

    protected override float Thickness => Rays.Width;

    protected override bool IsCandidate(NFTag tags) => tags.HasTag(Plugin);

    protected override bool HasEscaped(NFUnit locked) => false;
}
