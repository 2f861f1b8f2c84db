/*
 * Sets up training tasks that measure damage through hit callbacks on the TaskWatch. They differ
 * in whose hits are watched and in what is kept: a running sum, the best sum within a time window,
 * or the number of hits that are strong enough.
 */
namespace Keepfall.Game;

/// <summary>Tasks that count damage.</summary>
static class HarmTasks
{
    /// <summary>By the skill, to: 1 the hero, 2 the servants that he makes, 4 his castle.</summary>
    public static void CheckBarrierArrowDesArrow(TaskWatch watch)
    {
        if (watch.Watches(1)) watch.OnHit(watch.Enemy, Add);
        if (watch.Watches(2))
            watch.OnCreated(watch.Enemy, (made, unit) =>
            {
                if (unit is NFServant servant && made.teamType == watch.Enemy.team!.type) watch.OnHit(servant, Add);
            });
        if (watch.Watches(4))
            foreach (var piece in CastleTasks.PiecesOf(watch.Enemy.team!)) watch.OnHit(piece, Add);

        void Add(NFHarmEvent hit)
        {
            // The fraction of each hit is cut off before adding, so two hits of 12.9 give 24.
            if (hit.from!.teamType == watch.Own.team!.type && watch.IsOfSkill(hit.from)) watch.Count += (int)hit.value;
        }
    }

    /// <summary>The most that the opponent has lost within so many seconds.</summary>
    public static void CheckLimitTimeHurtTarget(TaskWatch watch)
    {
        var hits = new Queue<(float Time, float Value)>();
        watch.OnHit(watch.Enemy, hit =>
        {
            var now = QelFixedUpdateManager.time;
            hits.Enqueue((now, hit.value));
            while (now - hits.Peek().Time > watch.Task.taskDatas[0]) hits.Dequeue();
            // The window slides with each hit, and the best sum stays. With a limit of 3 seconds,
            // hits of 100.4 at 1 s and 50.5 at 3 s give 150. A hit of 20 at 5 s drops the first,
            // and the 70 that results changes nothing.
            watch.Count = MathF.Max(watch.Count, MathF.Truncate(hits.Sum(static each => each.Value)));
        });
    }

    public static void CheckLimitSingleHurtTarget(TaskWatch watch) => watch.OnHit(watch.Enemy, hit =>
    {
        // Counts hits, not damage, and a hit of exactly the threshold is enough.
        if (hit.value >= watch.Task.taskDatas[0]) watch.Count++;
    });

    public static void CheckSelfGetHarmBellowTarget(TaskWatch watch) => watch.OnHit(watch.Own, hit => watch.Count += (int)hit.value);

    public static void CheckHurtTargetByBload(TaskWatch watch) => watch.OnHit(watch.Enemy, hit =>
    {
        if (hit.tags.HasTag("流血")) AddRounded(watch, hit);
    });

    /// <summary>Damage that units of the skill take.</summary>
    public static void CheckSkillGetHarm(TaskWatch watch) => watch.OnCreated(watch.Own, (made, unit) =>
    {
        if (unit is not NFHarmableUnit target || !watch.IsOfSkill(made)) return;
        watch.OnHit(target, hit =>
        {
            if (hit.value > 0) AddRounded(watch, hit);
        });
    });

    /// <summary>
    /// Rounds the old total, not the new hit: 10.4 plus a hit of 5.3 becomes 15.3, and a further
    /// 2.4 makes 17.4.
    /// </summary>
    static void AddRounded(TaskWatch watch, NFHarmEvent hit) => watch.Count = MathF.Round(watch.Count) + hit.value;
}
