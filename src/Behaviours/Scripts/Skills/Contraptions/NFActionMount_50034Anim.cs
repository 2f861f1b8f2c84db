/*
 * Loops the idle animation from Init; at the end "boom" replaces it on the same track, and HoldFor
 * delays the final stop for its length.
 */
namespace Keepfall.Game;

/// <summary>The pumpkin dozes, and bursts at its end.</summary>
public sealed class NFActionMount_50034Anim : NFDestoryAnim
{
    const int Track = 2;
    const float BurstTime = 1.6f;

    public Skeleton anim = null!;

    public override void Init()
    {
        base.Init();
        anim.ClearAll();
        anim.Play(Track, "Idel", loop: true);
    }

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        anim.Play(Track, "boom");
        HoldFor(BurstTime);
    }
}
