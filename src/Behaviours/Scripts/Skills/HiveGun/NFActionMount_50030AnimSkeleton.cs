namespace Keepfall.Game;

/// <summary>Animates the plain hive gun on the tracks of its rig.</summary>
public sealed class NFActionMount_50030AnimSkeleton : NFActionMount_50030AnimBase
{
    const int IdleTrack = 0, EntranceTrack = 1, AttackTrack = 2, DeathTrack = 3;

    /// <summary>The barrel. It leads its bone between the entrance and the death.</summary>
    public BoneFollower roateBone = null!;

    Skeleton sa = null!;

    protected override void Wake() => sa = Object.FindBelow<Skeleton>(inactiveToo: true)!;

    protected override void Begin()
    {
        roateBone.Leading = false;
        sa.ClearAll();
        sa.Play(IdleTrack, "Standby", loop: true);
        sa.Play(EntranceTrack, "admission")?.Passed += _ => roateBone.Leading = Life.Alive;
        sa.QueueNothing(EntranceTrack, sa.Mix);
    }

    protected override void StartAttack() => sa.Play(AttackTrack, "attack1", loop: true);

    protected override void EndAttack() => sa.Clear(AttackTrack);

    protected override void Die(NFDestroyEvent? e)
    {
        EndAttack();
        roateBone.Leading = false;
        sa.Play(DeathTrack, "die1");
    }
}
