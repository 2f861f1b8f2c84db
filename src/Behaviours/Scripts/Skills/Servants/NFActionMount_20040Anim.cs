namespace Keepfall.Game;

/// <summary>The scarecrow sways, and plays what its trees ask for over that.</summary>
public sealed class NFActionMount_20040Anim : UnitScript
{
    const int IdleTrack = 0, RequestTrack = 1;

    public Skeleton skeletonAnim = null!;

    protected override void Wake() => unit.OnPlayAnim += (name, _, loop, _, _) => skeletonAnim.Overlay(RequestTrack, name, loop);

    protected override void Begin()
    {
        skeletonAnim.ClearAll();
        skeletonAnim.Play(IdleTrack, "idle", loop: true);
    }
}
