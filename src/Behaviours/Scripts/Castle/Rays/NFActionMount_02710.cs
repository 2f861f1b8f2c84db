namespace Keepfall.Game;

/// <summary>The dragon's flame: it burns all on the way to a castle part.</summary>
[Needs("攻击间隔", "城堡核心战检测范围")]
public sealed class NFActionMount_02710 : LockingRayTurret
{
    protected override string LockTag => "火焰射线锁定";

    protected override bool IsCandidate(NFTag tags) => tags.HasTag(Plugin) && !tags.HasTag(Hidden);
}
