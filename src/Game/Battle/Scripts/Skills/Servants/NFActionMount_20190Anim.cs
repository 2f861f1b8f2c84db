using System.Numerics;

namespace Keepfall.Game;

/// <summary>The pelican plays what its trees ask for until they ask for something else, and flinches at heavy hits.</summary>
public sealed class NFActionMount_20190Anim : UnitScript<NFHarmableUnit>
{
    const int MainTrack = 2, HitTrack = 3;

    Skeleton sa = null!;

    protected override void Wake()
    {
        sa = Object.FindBelow<Skeleton>(inactiveToo: true)!;
        unit.OnPlayAnim += PlayAnim;
        unit.OnHarm += Harmed;
    }

    protected override void Begin()
    {
        sa.Clear(HitTrack);
        sa.Play(MainTrack, "Forward", loop: true);
    }

    void PlayAnim(string animName, Vector3 angle, bool loop, bool stop, float speed)
    {
        if (Life.Alive) sa.Play(MainTrack, animName, loop);
    }

    void Harmed(NFHarmEvent harm)
    {
        if (!harm.IsHeavy) return;
        sa.Clear(HitTrack);
        sa.Overlay(HitTrack, "Gethit1");
    }
}
