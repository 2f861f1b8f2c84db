/*
 * Plays the death on the normal rig and holds the unit for two seconds. Init undoes the last life
 * first: it shows the normal rig, hides the grabbing one and clears the death track, so the old
 * death does not cover new animations.
 */
namespace Keepfall.Game;

/// <summary>The octopus's death. Place it on the object of the normal rig.</summary>
public sealed class NFActionMount_30052Destroy : NFDestoryAnim
{
    const int DeathTrack = 10;
    const float Seconds = 2;

    public Skeleton skeletonAnimation_normal = null!, skeletonAnimation_grab = null!;

    public override void Init()
    {
        base.Init();
        skeletonAnimation_normal.Object.Active = true;
        skeletonAnimation_grab.Object.Active = false;
        skeletonAnimation_normal.Clear(DeathTrack);
    }

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        skeletonAnimation_normal.Play(DeathTrack, "die1");
        HoldFor(Seconds);
    }
}
