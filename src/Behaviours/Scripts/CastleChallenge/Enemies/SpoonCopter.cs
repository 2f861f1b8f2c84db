/*
 * Bobs up and down from Init on, and shoots from the Attack notice until its target is lost.
 * KeepHitting drives the shooting through Shoot and CeaseFire, which share targetPos with OnFrame:
 * the one sets it, the other clears it, and OnFrame turns the gun by it. Appear resets both
 * targetPos and the animation, so that a new life doesn't start out aiming.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Hovers over its road and peppers one target from afar.</summary>
[Needs("attack", "伤害间隔", "最大偏移", "移动速度")]
public sealed class SpoonCopter : AnimatedWalker
{
    /// <summary>In front of everybody.</summary>
    const float EffectZ = -3;

    /// <summary>Seconds that a peppercorn flies.</summary>
    const float FlightTime = .16f;

    public Transform gun = null!, muzzle = null!;

    QelRoutine? moveTask, attackTask;

    /// <summary>Null while it has none.</summary>
    Vector3? targetPos;

    protected override void Appear()
    {
        base.Appear();
        Animator.Set("Attack", false);
        targetPos = null;
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "Init") Run(ref moveTask, Hover(Need<float>(tree, "最大偏移"), Need<float>(tree, "移动速度")));
        if (name != "Attack") return;
        Animator.Set("Attack", true);
        Run(ref attackTask, KeepHitting(tree, Shoot, CeaseFire));
    }

    protected override void OnFrame()
    {
        // Without a target the gun aims at a point straight ahead of itself.
        if (Life.Alive) Aim(gun, targetPos ?? gun.Position + Ahead);
    }

    IEnumerator Hover(float most, float speed)
    {
        while (true)
        {
            // The height lives in the unit's own property, so hovering goes on from whatever
            // offset is there, or from 0.
            var y = unit.GetDefP(CastleCoreController.SERVANT_UNIT_YOFFSET, 0f) + speed * QelFixedUpdateManager.deltaTime;
            unit.CreateOrSetP<NFCL_CustomFloat, float>(CastleCoreController.SERVANT_UNIT_YOFFSET, y);
            // Turns back only while still heading outwards. With most .5, y .52 and speed 1 it
            // becomes -1; at .51 in the next frame the signs differ and it keeps sinking, where a
            // test of the height alone would flip it again.
            if (MathF.Abs(y) > most && MathF.Sign(y) == MathF.Sign(speed)) speed = -speed;
            yield return null;
        }
    }

    void Shoot(NFUnitInfo target, bool hits)
    {
        // Set before the test of hits, so the gun follows its target between hits too.
        targetPos = target.heartPosition;
        if (!hits) return;
        Toss("shot", muzzle.Position, target.heartPosition, FlightTime);
        ShowEffect(EffectNamed("show"), muzzle.Position.SetZ(EffectZ)).Value?.Transform.Right = muzzle.Right;
        ShowEffect(EffectNamed("hit"), target.heartPosition.SetZ(EffectZ)).Value?.Transform.Right = Ahead;
    }

    void CeaseFire()
    {
        targetPos = null;
        Animator.Set("Attack", false);
    }
}
