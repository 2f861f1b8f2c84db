using System.Collections;

namespace Keepfall.Game;

/// <summary>The beetle's rig: it flies, flinches when hit, and lights its rocket once its tree has found a target. Its end plays nothing.</summary>
[Needs("检测出目标")]
public sealed class NFActionMount_80033Anim : NFDestoryAnim<NFHarmableUnit>
{
    const int FlightTrack = 1, HitTrack = 2, AttackTrack = 3;
    const float StartleSeconds = .2f;

    Skeleton anim = null!;

    protected override void Wake()
    {
        anim = Get<Skeleton>()!;
        unit.OnHarm += GetHarm;
    }

    protected override void Begin()
    {
        anim.ClearAll();
        anim.Play(FlightTrack, "Forward", loop: true);
        if (NFFight.current is { } fight) Life.Run(fight, CheckAttack());
    }

    protected override void PlayDestroy(NFDestroyEvent? e) => State = DestroyState.Over;

    void GetHarm(NFHarmEvent harm)
    {
        if (!Life.Alive || harm.IsSelfHarm) return;
        anim.Overlay(HitTrack, "Gethit1");
    }

    IEnumerator CheckAttack()
    {
        do yield return null;
        while (!Need<bool>("检测出目标", noSec: true));
        anim.Play(AttackTrack, "Gethit1");
        anim.Queue(AttackTrack, "Skill1", loop: true, StartleSeconds);
    }
}
