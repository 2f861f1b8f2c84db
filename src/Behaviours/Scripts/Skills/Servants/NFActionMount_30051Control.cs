/*
 * Turns the flags of the thief's attack into animations and facing. Appear loops the sipping
 * animation on the idle track, and the first Step after the entrance replaces it with the real
 * idle. From then on Step faces by team, unless the thief is returning, and runs the attack track.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The energy thief's animation and facing.</summary>
[Needs(WindingUp, Attacking, Returning, Circling)]
public sealed class NFActionMount_30051Control : RaiderAnim
{
    const string WindingUp = "攻击预备", Attacking = "开始攻击", Returning = "开始返回", Circling = "盘旋";
    const int IdleTrack = 0, AttackTrack = 2;
    const string Sip = "attack2";

    bool idles, sips;

    protected override IEnumerable Appear()
    {
        idles = false;
        sips = false;
        skeletonAnimation.Play(IdleTrack, Sip, loop: true);
        FaceByTeam();
        yield return null;
    }

    protected override void Step()
    {
        if (!Need<bool>(Circling)) FaceAlongMotion();
        if (!HasEntered()) return;
        if (!idles)
        {
            skeletonAnimation.Clear(IdleTrack);
            skeletonAnimation.Play(IdleTrack, "idle", loop: true);
            idles = true;
        }
        FaceByTeam();
        if (WindUp(WindingUp)) return;
        var sipped = sips;
        sips = Flag(Attacking);
        // Starts the loop only when the flag rises. While it stays up the track is left alone, and
        // it is cleared once neither attack nor return is on.
        if (sips && !sipped) skeletonAnimation.Play(AttackTrack, Sip, loop: true);
        else if (Flag(Returning)) FaceByMotion();
        else if (!sips) skeletonAnimation.Clear(AttackTrack);
    }

    void FaceAlongMotion()
    {
        // Old angles are cleared before the new direction is set. Motion straight up or down has
        // an X of 0 and falls back to the team's facing.
        Transform.LocalAngles = Vector3.Zero;
        if (Motion.X != 0) Transform.Right = Motion.Unit();
        else FaceByTeam();
    }
}
