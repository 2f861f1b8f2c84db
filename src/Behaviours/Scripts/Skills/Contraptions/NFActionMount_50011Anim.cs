/*
 * Runs the frog's skeleton on two tracks: one loops the hover and plays requested animations, each
 * with the hover queued behind it, while the other is kept for the death, which Init clears before
 * the object starts again.
 */
namespace Keepfall.Game;

/// <summary>The frog hovers, plays what its trees ask for and dies.</summary>
public sealed class NFActionMount_50011Anim : NFDestoryAnim
{
    const int Track = 2, DeathTrack = 6;
    const string Hover = "Forward";
    const float DeathTime = .8f;

    public Skeleton anim = null!;

    public override void Init()
    {
        base.Init();
        anim.Clear(DeathTrack);
        anim.Play(Track, Hover, loop: true);
    }

    protected override void Wake() => unit.OnPlayAnim += (name, _, loop, _, _) =>
    {
        anim.Play(Track, name, loop);
        anim.Queue(Track, Hover, loop: true);
    };

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        anim.Play(DeathTrack, "die");
        HoldFor(DeathTime);
    }
}
