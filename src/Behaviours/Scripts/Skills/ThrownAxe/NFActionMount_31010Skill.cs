/*
 * Fades out the weapon's slot on the hero's skeleton shortly after the throw, polls the
 * projectile's record until it is destroyed, and fades the slot in again. AddFromTree finds the
 * slot and starts CheckTask, which hands both fades to Fade. If the script ends in between, End
 * makes the weapon visible at once.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Empties the hero's hand while the thrown weapon exists.</summary>
public sealed class NFActionMount_31010Skill : UnitScript, IAddComponentToUnit
{
    const float Delay = .08f, FadeOutTime = .05f, FadeInTime = .4f;

    QelRoutine? checkTask;
    Routine? fade;
    SkeletonSlot? weapon;

    /// <param name="para">The tree value with the projectile's record; the tag of the flag that follows the weapon's bone.</param>
    public void AddFromTree(NFActionTree tree, string[] para)
    {
        if (Need<NFUnitInfo>(tree, para[0]) is not { } thrown) return;
        var flag = unit.Object.FindAllBelow<NFActionMount_Flag>().Find(flag => flag.tag == para[1]);
        // A missing flag, follower or skeleton gives null, and then nothing is faded.
        weapon = flag?.Get<BoneFollower>() is { } bone ? flag.Object.FindAbove<Skeleton>()?.Slot(bone.Bone) : null;
        if (weapon is not null) Run(ref checkTask, CheckTask(thrown, weapon));
    }

    protected override void End() => weapon?.Alpha = 1;

    static IEnumerator Fading(SkeletonSlot slot, float from, float to, float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += Time.Delta)
        {
            slot.Alpha = float.Lerp(from, to, passed / seconds);
            yield return null;
        }
        // The loop stops short of the full share, so the exact end value is set here. With zero
        // seconds this is the only step.
        slot.Alpha = to;
    }

    IEnumerator CheckTask(NFUnitInfo thrown, SkeletonSlot slot)
    {
        yield return QelWaitTime.Wait(Delay);
        Fade(Fading(slot, 1, 0, FadeOutTime));
        yield return QelWaitTime.Wait(FadeOutTime);
        while (!thrown.destroyed) yield return null;
        Fade(Fading(slot, 0, 1, FadeInTime));
    }

    void Fade(IEnumerator change)
    {
        // Both fades write the same alpha, so the earlier one must not go on.
        fade?.Stop();
        fade = RunFrames(change);
    }
}
