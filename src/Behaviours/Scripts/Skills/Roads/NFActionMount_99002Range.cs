/*
 * Slows what Targets finds on one road or touching the area, and lifts the slowdown step by step
 * once the area ends. MainTask fills the set of slowed units while the area lives; End hands that
 * set, with the rate and the time, to WaitRecoverTask.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Ice on one road. It slows each monster and opposing projectile once; after the ice is gone they recover evenly.</summary>
[Needs("减速比率", "恢复时间", "roadPath")]
public sealed class NFActionMount_99002Range : RoadAreaScript
{
    const NFUnit.StatusType Speed = NFUnit.StatusType.SPEEDRATE;

    /// <summary>Replaced at each start, because the recovery routine keeps the old set.</summary>
    HashSet<NFUnitInfo> diffSpeedHashSet = [];

    float diffSpeedRate, recoverTime;

    protected override void Begin()
    {
        diffSpeedRate = Need<float>("减速比率");
        recoverTime = Need<float>("恢复时间");
        diffSpeedHashSet = [];
        Run(MainTask());
    }

    protected override void End()
    {
        // The recovery is started on the castle controller, or else on the fight, so that it does
        // not hang on the tasks of an area that is ending.
        base.End();
        ((Component?)CastleCoreController.Current ?? NFFight.current).Live()?.StartQelTask(WaitRecoverTask(diffSpeedHashSet, recoverTime, diffSpeedRate));
    }

    protected override bool Tracks(NFUnit other) => other is NFArrow && other.team?.type != unit.team?.type;

    IEnumerator MainTask()
    {
        yield return null;
        var roadPath = (CastleCoreController.RoadType)Need<int>("roadPath");
        while (true)
        {
            yield return null;
            // Add is true only for a record new to the set, so a unit that stays on the ice is not
            // slowed again.
            foreach (var record in Targets(roadPath))
                if (diffSpeedHashSet.Add(record)) record.unit!.AddPRateDiff(Speed, diffSpeedRate);
        }
    }

    static IEnumerator WaitRecoverTask(HashSet<NFUnitInfo> targetHs, float recoverTime, float startDiffSpeedRate)
    {
        var rate = startDiffSpeedRate;
        var passed = 0f;
        while (passed < recoverTime)
        {
            yield return null;
            passed += QelFixedUpdateManager.deltaTime;
            // With a rate of .4 and a time of 2 seconds, .5 seconds passed leave .3.
            ChangeTo(startDiffSpeedRate * (1 - passed / recoverTime));
        }
        // Removes any rate still left, which is the whole of it when the time is zero and the loop
        // never ran.
        ChangeTo(0);

        void ChangeTo(float next)
        {
            foreach (var record in targetHs)
            {
                if (NFUnitInfoTools.CheckNoneOrDes(record)) continue;
                // The amount added last comes off before the next goes on, so one share counts at
                // a time. A step past the end makes next negative: nothing is added, and the
                // closing call then finds nothing to remove.
                if (rate > 0) record.unit!.RemovePRateDiff(Speed, rate);
                if (next > 0) record.unit!.AddPRateDiff(Speed, next);
            }
            rate = next;
        }
    }
}
