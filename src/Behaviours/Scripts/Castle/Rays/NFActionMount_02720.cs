namespace Keepfall.Game;

/// <summary>The narwhal's ice ray: its trees slow all that it hurts.</summary>
[Needs("攻击间隔", "城堡核心战检测范围")]
public sealed class NFActionMount_02720 : LockingRayTurret
{
    protected override string LockTag => "寒冰射线锁定";
}
