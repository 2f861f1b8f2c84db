/*
 * Moves the piglet and puts the held unit at its position, not the other way round. FollowTask
 * shows a look, reads the target and then, until that is destroyed, calls Glue each step and
 * SetCourse every two seconds. Only where Decides is true does it start the piglet at the unit's
 * place and set its courses.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The piglet: it takes hold of "目标单位" and drifts about that unit's side with it.</summary>
[Needs("飘动速度", "随机数", "目标单位")]
public sealed class NFActionMount_00162Follow : UnitScript<NFServant>
{
    const float SecondsPerCourse = 2;

    /// <summary>Its looks; "随机数", from 0 to 1, picks one.</summary>
    public SceneObject[] skeletonAnimations = [];

    protected override void Begin()
    {
        ShowLook(-1);
        Run(FollowTask());
    }

    protected override void Die(NFDestroyEvent? e) => ShowLook(-1);

    IEnumerator FollowTask()
    {
        yield return null;
        yield return null;
        // With four looks, 0.6 gives 2; 1 gives 4, which is cut to 3. Without looks the index is
        // -1, which shows none.
        ShowLook(Math.Min((int)(Need<float>("随机数") * skeletonAnimations.Length), skeletonAnimations.Length - 1));
        if (Need<NFUnitInfo>("目标单位") is not { destroyed: false, unit: { } followUnit } carried) yield break;
        if (followUnit is NFRole { IsControlled: true }) While(followUnit, static () => AllowSteering(false), static () => AllowSteering(true));
        if (Decides) unit.trans!.SetPosition(followUnit.Transform.Position.X, followUnit.Transform.Position.Y);

        // Falls below zero on the first pass, so the first course is set at once.
        var waitTime = 0f;
        while (!carried.destroyed)
        {
            // On both clients: a hero's position is sent by its player's client, which may not own the piglet.
            Glue(followUnit);
            waitTime -= QelFixedUpdateManager.deltaTime;
            if (waitTime < 0 && Decides)
            {
                waitTime = SecondsPerCourse;
                SetCourse(followUnit);
            }
            yield return null;
        }
    }

    static void AllowSteering(bool on) => GameWidget.instance.Live()?.SetMoveControl(on);

    void Glue(NFUnit followUnit)
    {
        var at = unit.Transform.Position;
        if (followUnit is NFRole { trans: { } motion })
        {
            // Its own speed would carry it off between placings.
            motion.SetSpeed(0, 0);
            motion.SetPosition(at.X, at.Y);
        }
        else followUnit.PlaceAt(at);
    }

    void SetCourse(NFUnit followUnit)
    {
        // Only the direction to this point is used: the piglet drifts on past it until the next
        // course.
        var point = followUnit.team!.rolePosition.AddX(Rng.Range(-4, 4)).AddY(Rng.Range(-3, 6));
        var speed = (point - followUnit.Transform.Position).XY().Unit() * Need<float>("飘动速度");
        unit.trans!.SetTargetSpeed(speed.X, speed.Y);
    }

    void ShowLook(int index)
    {
        for (var i = 0; i < skeletonAnimations.Length; i++) skeletonAnimations[i].Active = i == index;
    }
}
