using System.Collections;

namespace Keepfall.Game;

/// <summary>From half of its health down, the goose flaps in a rage.</summary>
public sealed class NFActionMount_00015Anim : UnitScript<NFHarmableUnit>
{
    const int IdleTrack = 2;
    const float Enraged = .5f;

    Skeleton sa = null!;

    protected override void Wake() => sa = unit.Object.FindBelow<Skeleton>(inactiveToo: true)!;

    protected override void Begin() => RunFrames(CheckHpState());

    IEnumerator CheckHpState()
    {
        do yield return null;
        while (unit.hp / unit.maxHp > Enraged);
        sa.Play(IdleTrack, "attack2", loop: true);
    }
}
