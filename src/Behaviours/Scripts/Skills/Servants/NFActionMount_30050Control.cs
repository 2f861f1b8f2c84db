/*
 * Turns the flags of the bee's attack into animations. Appear lays the entrance over the looping
 * flight, and Step waits until that is over. Then a wind-up comes first, the start or end of a
 * stab second and the facing last.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The lance bee's animation and facing.</summary>
[Needs(WindingUp, Attacking, Returning, Returned)]
public sealed class NFActionMount_30050Control : RaiderAnim
{
    const string WindingUp = "预备攻击", Attacking = "正在攻击", Returning = "准备返回", Returned = "返回完成";
    const int FlightTrack = 1, EntranceTrack = 2, AttackTrack = 8;

    bool stabs;

    protected override IEnumerable Appear()
    {
        stabs = false;
        skeletonAnimation.Overlay(EntranceTrack, "chuxian");
        skeletonAnimation.Play(FlightTrack, "Forward", loop: true);
        yield break;
    }

    protected override void Step()
    {
        if (!HasEntered()) return;
        if (WindUp(WindingUp))
        {
            FaceByTeam();
            return;
        }
        // The last step's value shows the change, so the loop starts once per stab and is cleared
        // once after it.
        var stabbed = stabs;
        stabs = Flag(Attacking);
        if (stabs && !stabbed)
        {
            skeletonAnimation.Play(AttackTrack, "attack1", loop: true);
            return;
        }
        if (stabbed && !stabs) skeletonAnimation.Clear(AttackTrack);
        if (Flag(Returning)) FaceByMotion();
        else if (Flag(Returned)) FaceByTeam();
    }
}
