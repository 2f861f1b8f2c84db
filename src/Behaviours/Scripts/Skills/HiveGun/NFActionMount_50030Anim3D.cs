using System.Numerics;

namespace Keepfall.Game;

/// <summary>Animates the gilded hive gun through its state animator.</summary>
public sealed class NFActionMount_50030Anim3D : NFActionMount_50030AnimBase
{
    /// <summary>The barrel, which is level at each start.</summary>
    public Transform rotateTrans = null!;

    StateAnimator animator = null!;

    protected override void Wake() => animator = Object.FindBelow<StateAnimator>(inactiveToo: true)!;

    protected override void Begin()
    {
        animator.Restart();
        animator.Fire("Init");
        rotateTrans.LocalAngles = Vector3.Zero;
    }

    protected override void StartAttack() => animator.Set("Attack", true);

    protected override void EndAttack() => animator.Set("Attack", false);

    protected override void Die(NFDestroyEvent? e) => animator.Set("Die", true);
}
