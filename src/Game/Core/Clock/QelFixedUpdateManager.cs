using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The fight clock: turns variable frame time into fixed steps and runs the fight's routines on them. A waiting routine sleeps, at no cost, until the
/// step in which its wait ends.
/// </summary>
public sealed class QelFixedUpdateManager : Component
{
    public const int MAX_ALLOWED_UPDATE = 10;

    /// <summary>Seconds of a step at normal speed.</summary>
    public const float StepLength = .04f;

    /// <summary>Seconds by which a step may come early, so that frames of a step's length run exactly one each.</summary>
    const double Rounding = 1e-6;

    /// <summary>Raised after every step, once all its routines have run.</summary>
    public static event QelEvent? OnMyLaterUpdate;

    public static QelFixedUpdateManager? current;

    /// <summary>Fight time in seconds.</summary>
    public static float time;

    /// <summary>How much fight time one step takes.</summary>
    public static float deltaTime = StepLength;

    /// <summary>Slow motion: how much longer than <see cref="deltaTime"/> a step takes to come.</summary>
    public float slowTimeRate = 1;

    /// <summary>Play speed; 0 pauses the clock.</summary>
    public float newGuiderTimeScale = 1;

    /// <summary>The random source during steps, so that cosmetic code between steps can't change a fight's outcome.</summary>
    [RunTime] public Random? chance;

    readonly RoutineList myTasks = new();
    readonly PriorityQueue<QelRoutine, long> alarms = new();
    readonly FrameRateRule frameRate = new();
    bool start;
    double lastTime, nowRate2;

    long step;
    /// <summary>The slot of the routine being run; int.MaxValue between steps.</summary>
    int walk = int.MaxValue;
    /// <summary>The length of the steps that sleeping waits count.</summary>
    float countedStep = StepLength;
    /// <summary>False in a step where the step length changed or all were woken; no routine goes to sleep then.</summary>
    bool steady;
    bool wakeAll;

    protected override void OnWake()
    {
        current = this;
        slowTimeRate = 1;
        time = 0;
        lastTime = Time.ExactNow;
    }

    public void MyStart()
    {
        if (start) return;
        start = true;
        lastTime = Time.ExactNow;
        time = 0;
    }

    public void MyStop() => start = false;

    protected override void OnFrame()
    {
        if (!start) return;
        var now = Time.ExactNow;
        if (Time.PictureDelta > 0) frameRate.Count(Time.PictureDelta);
        nowRate2 += (now - lastTime) * newGuiderTimeScale;
        lastTime = now;
        for (var n = 0; n < MAX_ALLOWED_UPDATE && newGuiderTimeScale > 0; n++)
        {
            var length = deltaTime * slowTimeRate;
            // Slowed to a standstill: don't accumulate time to catch up on.
            if (length <= 0) nowRate2 = 0;
            if (length <= 0 || nowRate2 < length - Rounding) break;
            nowRate2 -= length;
            MyFixedUpdate();
        }
        if (newGuiderTimeScale <= 0) nowRate2 = 0;
    }

    // Nothing measures the frame rate on the screens after the fight, so its last slow moment mustn't count there.
    protected override void OnDestroy() => FrameRateRule.SetQuality(1);

    /// <summary>Runs one step now.</summary>
    public void MyFixedUpdate()
    {
        using var luck = Rng.From(chance);
        using var length = Time.Step(deltaTime);
        time += deltaTime;
        step++;
        walk = -1;
        WakeSleepers();
        while (myTasks.NextMarked(walk) is { } routine)
        {
            walk = routine.Slot;
            TakeTurn(routine);
        }
        walk = int.MaxValue;
        myTasks.Compact();
        try
        {
            OnMyLaterUpdate?.Invoke();
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
        }
    }

    public QelRoutine? StartTask2(IEnumerator enumerator, Component? resource) => StartTask(enumerator, resource, null, null);

    /// <summary>
    /// Runs the body to its first yield now; null if it ends there. With a pooled owner, the routine stops when the owner's current life ends.
    /// </summary>
    public QelRoutine? StartTask(IEnumerator enumerator, Component? resource, string? name, Func<IEnumerator>? fun)
    {
        var life = (resource as IHasLife)?.Life ?? default;
        try
        {
            if (!enumerator.MoveNext()) return null;
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
            return null;
        }
        var routine = new QelRoutine(enumerator, resource, name, fun);
        Add(routine);
        if (life != default) life.Adopt(routine);
        return routine;
    }

    /// <summary>The routine isn't resumed again, and its <see cref="QelRoutine.OnStop"/> is raised.</summary>
    public void StopTask(QelRoutine? coro)
    {
        if (coro is null) return;
        coro.needStop = true;
        coro.Clock?.Wake(coro);
        coro.OnStop?.Invoke(coro);
    }

    /// <summary>Wakes every routine for the next step; call it after a change that any of them may depend on.</summary>
    public void WakeAll() => wakeAll = true;

    /// <summary>Resumes a stopped or ended routine, last in the order.</summary>
    public void StartAgain(QelRoutine routine)
    {
        if (myTasks.Holds(routine)) Remove(routine);
        routine.needStop = false;
        routine.WakeStep = 0;
        Add(routine);
    }

    /// <summary>How many steps a delay lasts.</summary>
    public static int GetDelayFrame(float v) => (int)MathF.Ceiling(v / deltaTime);

    /// <summary>Wakes a sleeping routine and counts its wait down by the skipped turns.</summary>
    internal void Wake(QelRoutine routine)
    {
        if (!routine.Asleep) return;
        var lastTurn = routine.Slot > walk ? step - 1 : step;
        ((ISleepWait)routine.enumerator.Current!).Skip(lastTurn - routine.CountedStep, countedStep);
        routine.WakeStep = 0;
        myTasks.Mark(routine);
    }

    internal bool Holds(QelRoutine routine) => myTasks.Holds(routine);

    void TakeTurn(QelRoutine routine)
    {
        if (routine.needStop || !routine.OwnerLives)
        {
            routine.Trace("协程停止  1");
            Remove(routine);
            return;
        }
        var turn = TaskTurn.Ended;
        try
        {
            if (routine.Pause)
            {
                routine.Trace("暂停协程");
                return;
            }
            turn = routine.TakeTurn(routine.resource);
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
        }
        if (turn is TaskTurn.Waits) routine.Trace("等待协程");
        if (turn is TaskTurn.Ended) routine.Trace("协程自然终止");
        if (turn is TaskTurn.Ended or TaskTurn.Refused) Remove(routine);
        else if (steady) Sleep(routine);
    }

    /// <summary>Lets a routine sleep while its turns would do nothing but go on waiting.</summary>
    void Sleep(QelRoutine routine)
    {
        if (routine.enumerator.Current is not ISleepWait wait || routine.debugKey is not null) return;
        // These states changed already, so no event would come to wake it.
        if (routine.needStop || !routine.OwnerLives || routine.Pause) return;
        if (routine.qelPauseRoutine is { } pause && pause != routine.resource) return;
        var turns = wait.SpareTurns(countedStep);
        if (turns == 0) return;
        routine.CountedStep = step;
        routine.WakeStep = step + turns + 1;
        myTasks.Unmark(routine);
        if (turns < ISleepWait.Endless) alarms.Enqueue(routine, routine.WakeStep);
    }

    void WakeSleepers()
    {
        steady = deltaTime == countedStep && !wakeAll;
        if (!steady)
        {
            wakeAll = false;
            foreach (var routine in myTasks.Slots)
                if (routine is not null) Wake(routine);
            alarms.Clear();
            countedStep = deltaTime;
        }
        while (alarms.TryPeek(out var routine, out var at) && at <= step)
        {
            alarms.Dequeue();
            // One that was woken early and sleeps again has a later alarm.
            if (routine.WakeStep == at) Wake(routine);
        }
    }

    RoutineOwner OwnerOf(Component component)
    {
        if (component.Watcher is not RoutineOwner owner || owner.Clock != this) component.Watcher = owner = new(this, component);
        return owner;
    }

    void Add(QelRoutine routine)
    {
        routine.Clock = this;
        myTasks.Add(routine);
        if (routine.resource is { } owner) OwnerOf(owner).Routines.Add(routine);
    }

    void Remove(QelRoutine routine)
    {
        myTasks.Remove(routine);
        if (routine.resource?.Watcher is RoutineOwner owner) owner.Routines.Remove(routine);
    }
}
