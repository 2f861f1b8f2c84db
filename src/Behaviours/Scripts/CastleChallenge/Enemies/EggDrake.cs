/*
 * The "Attack" notice deals the damage at once, while ShotTask only plays the show beside it:
 * puff, flying ember, then smoke.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Spits an ember at one target.</summary>
public sealed class EggDrake : FireBreather
{
    /// <summary>Seconds.</summary>
    const float LeadIn = .3f, FlightTime = .3f, ShotTime = .5f;

    QelRoutine? shotTask;

    protected override StartZAttribute? StartZ => new(4, 1);

    protected override void Notice(string name, NFActionTree tree)
    {
        base.Notice(name, tree);
        if (name != "Attack") return;
        // Read before Strike, so the ember has its goal even if the blow ends the target. Without
        // a target it is null, and only puff and smoke show.
        var goal = Target?.heartPosition;
        Strike(Target, Need<float>(tree, "attack"));
        Run(ref shotTask, ShotTask(goal));
    }

    IEnumerator ShotTask(Vector3? goal)
    {
        Breathe("fireShow");
        yield return QelWaitTime.Wait(LeadIn);
        if (goal is { } end) Toss("fireHit", Mouth, end, FlightTime);
        yield return QelWaitTime.Wait(ShotTime);
        CloseMouth();
    }
}
