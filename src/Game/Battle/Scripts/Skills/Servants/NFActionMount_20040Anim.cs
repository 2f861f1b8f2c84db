/*
 * Loops "idle" on one track and overlays each requested animation on another, so a request doesn't
 * replace the sway.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The scarecrow sways, and plays what its trees ask for over that.</summary>
public sealed class NFActionMount_20040Anim : UnitScript
{
    const int IdleTrack = 0, RequestTrack = 1;

    public Skeleton skeletonAnim = null!;

    protected override void Wake() => unit.OnPlayAnim += PlayAnim;

    protected override void Begin()
    {
        // Must come before Play, or it would wipe the idle loop as well.
        skeletonAnim.ClearAll();
        skeletonAnim.Play(IdleTrack, "idle", loop: true);
    }

    void PlayAnim(string animName, Vector3 angle, bool loop, bool stop, float speed)
    {
        Log.Info("动画" + animName);
        skeletonAnim.Overlay(RequestTrack, animName, loop);
    }
}
