/*
 * The "Init" notice starts two loops that run side by side. AttackEvery uses Stab for close
 * targets, and ThrowForks hands its throws to the tree as "NormalAttack" while Target is gone.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Stabs whoever is near, and throws forks while nobody is.</summary>
[Needs("attack", "近身攻击间隔", "投矛攻击间隔")]
public sealed class ForkSlime : RiggedWalker
{
    /// <summary>Seconds into the same animation at which it stabs and at which it throws.</summary>
    const float StabTime = .6f, ThrowTime = 1.2f;

    /// <summary>The x from which on it throws.</summary>
    const float ThrowingGround = 16;

    QelRoutine? nearAtkTask, normalAtkTask;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "Init") return;
        Run(ref normalAtkTask, ThrowForks(Need<float>(tree, "投矛攻击间隔")));
        Run(ref nearAtkTask, AttackEvery(Need<float>(tree, "近身攻击间隔"), Stab));
    }

    protected override void Die(NFDestroyEvent? e) => Rig.Play(DeathTrack, "die");

    /// <summary>
    /// The blow falls StabTime after the animation starts, on the target given here, even if Target
    /// has changed by then.
    /// </summary>
    float Stab(NFUnitInfo target)
    {
        Rig.Overlay(ActionTrack, "attack");
        After(StabTime, () => Strike(target, Need<float>("attack")));
        return StabTime;
    }

    IEnumerator ThrowForks(float interval)
    {
        // Counts only in the second loop, so the walk up to ThrowingGround doesn't shorten the
        // wait for the first throw.
        var elapsed = 0f;
        while (unit.Transform.Position.X > ThrowingGround) yield return null;
        while (true)
        {
            elapsed += QelFixedUpdateManager.deltaTime;
            // Time goes on counting while a target is near, so a throw that is due follows as soon
            // as the target is gone. The ThrowTime wait isn't counted: with an interval of 3,
            // throws start more than 4.2 seconds apart.
            if (elapsed > interval && NFUnitInfoTools.CheckNoneOrDes(Target))
            {
                elapsed = 0;
                SetState(RoadState.Scripted);
                var aim = NextPlace();
                Rig.Overlay(ActionTrack, "attack");
                yield return QelWaitTime.Wait(ThrowTime);
                unit.NoticeToTreeEvent("NormalAttack", aim);
                SetState(RoadState.Resuming);
            }
            yield return null;
        }
    }
}
