using System.Numerics;

namespace Keepfall.Game;

/// <summary>The clam's entrance, idle, requested and death animations. Place it on the rig's object.</summary>
public sealed class NFActionMount_20180Anim : NFDestoryAnim
{
    const int Track = 2;
    const string Idle = "idle";

    /// <summary>Seconds for which the death holds the unit, and from the start of a requested animation to the idle.</summary>
    const float DesTime = 1.2f, RequestTime = 1.5f;

    /// <summary>Defaults to the first rig on or below the object.</summary>
    public Skeleton? anim;

    public override void Init()
    {
        base.Init();
        anim?.Play(Track, "chuxian");
        anim?.Queue(Track, Idle, loop: true);
    }

    protected override void Wake()
    {
        anim ??= Object.FindBelow<Skeleton>(inactiveToo: true);
        unit.OnPlayAnim += PlayAnim;
    }

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        anim?.Play(Track, "siwang");
        HoldFor(DesTime);
    }

    void PlayAnim(string animName, Vector3 angle, bool loop, bool stop, float speed)
    {
        if (State != DestroyState.Wait) return;
        anim?.Play(Track, animName, loop);
        anim?.Queue(Track, Idle, loop: true, RequestTime);
    }
}
