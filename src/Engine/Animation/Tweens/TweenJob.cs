namespace Keepfall.Engine;

/// <summary>The state behind a <see cref="Tween"/>: delay, passes, easing and callbacks. Jobs are pooled; the version invalidates old handles.</summary>
abstract class TweenJob
{
    /// <summary>Frame lengths don't add up exactly: ten of 0.02 s must end a tween of 0.2 s.</summary>
    protected const double Rounding = 1e-6;

    static long lastNumber;

    public int Version { get; private set; }
    public bool Ended { get; private set; } = true;

    /// <summary>The frame it was made in; it moves from the next one on.</summary>
    public long MadeIn;

    /// <summary>True while in the running list; the job can't return to the pool until then.</summary>
    public bool Listed;

    public float Delay;
    public float Seconds;
    public int Passes;
    public LoopKind Loop;
    public Ease Ease;
    public Func<float, float>? Curve;
    public bool Unscaled;
    public bool Paused;
    public Action? Started, Moved, Done, Over;

    double time;
    bool begun;
    TweenGroup? group;

    // Creation order. A component's tweens form a ring, oldest first.
    long number;
    Component? target;
    TweenJob previous, next;

    protected TweenJob() => previous = next = this;

    /// <summary>From the start of its delay to the end of its last pass.</summary>
    public double Length => Delay + (double)Seconds * Passes;

    public bool Grouped => group is not null;

    public virtual bool Bound => target is not null;

    public virtual bool TargetGone => target is { Destroyed: true };

    string Title => target is null ? "A tween" : $"{target.Object.Path} ({target.GetType().Name})";

    /// <summary>Stops the component's tweens, except those that callbacks start meanwhile.</summary>
    public static void StopAll(Component target, bool complete)
    {
        var last = lastNumber;
        while (target.Tweens is { } oldest && oldest.number <= last) oldest.Stop(complete);
    }

    public void Prepare(float seconds, Component? target)
    {
        MadeIn = Time.Frame;
        Ended = false;
        number = ++lastNumber;
        Delay = 0;
        Seconds = Math.Max(0, seconds);
        Passes = 1;
        Loop = LoopKind.Restart;
        Ease = Ease.Unset;
        Curve = null;
        Unscaled = false;
        Paused = false;
        time = 0;
        begun = false;
        this.target = target;
        if (target is null) return;
        if (target.Tweens is not { } first)
        {
            target.Tweens = this;
            return;
        }
        (previous, next) = (first.previous, first);
        first.previous.next = this;
        first.previous = this;
    }

    /// <summary>From now on the group moves it; it is no longer found by its target.</summary>
    public void Join(TweenGroup owner)
    {
        group = owner;
        LeaveRing();
    }

    public void Step(double seconds)
    {
        if (!Paused) Seek(time + seconds);
    }

    /// <summary>Applies the tween's state at this many seconds from its creation. True once it is over.</summary>
    public bool Seek(double to)
    {
        if (TargetGone)
        {
            End(silently: true);
            return true;
        }
        try
        {
            var forward = to >= time;
            time = to;
            var passed = to - Delay;
            if (passed < -Rounding && !begun) return false;
            Begin();
            if (Ended) return true;
            var over = Passes >= 0 && passed > (double)Seconds * Passes - Rounding;
            if (over) Show(Math.Max(0, Passes - 1), 1, forward);
            else
            {
                var pass = PassAt(passed);
                Show(pass, Seconds > 0 ? (float)(Math.Max(0, passed) / Seconds - pass) : 1, forward);
            }
            Tell(Moved);
            if (over && forward) Finish();
            return over || Ended;
        }
        catch (Exception e)
        {
            Log.Error($"{Title}: the tween can't go on: {e}");
            End(silently: true);
            return true;
        }
    }

    /// <summary>Leaves the value where it is, or first brings it to the end of its last pass; an endless tween to the end of the one it is in.</summary>
    public void Stop(bool complete)
    {
        if (Ended) return;
        if (complete && !TargetGone)
        {
            var last = Passes > 0 ? Passes - 1 : Loop == LoopKind.Yoyo ? 0 : PassAt(time - Delay);
            Seek(Math.Max(time, Delay));
            if (Ended) return;
            Show(last, 1, forward: true);
            Finish();
        }
        End(silently: TargetGone);
    }

    /// <summary>Rewinds for a group's next pass. With <paramref name="keepValue"/> the current value becomes the new start.</summary>
    public virtual void Rewind(bool keepValue)
    {
        if (begun && !keepValue && !Ended && !TargetGone) Show(0, 0, forward: false);
        time = 0;
        if (keepValue) begun = false;
    }

    /// <summary>Invalidates all handles. The job returns to the pool once neither the running list nor a group holds it.</summary>
    public void End(bool silently)
    {
        if (Ended) return;
        Ended = true;
        Version++;
        var over = Over;
        Started = Moved = Done = Over = null;
        LeaveRing();
        Clear(silently);
        if (!silently) Tell(over);
        Release();
    }

    public void Unlist()
    {
        Listed = false;
        Release();
    }

    public void LeaveGroup(bool silently)
    {
        group = null;
        if (Ended) Release();
        else End(silently);
    }

    protected abstract void ReadStart();

    /// <summary>Applies the eased progress <paramref name="way"/> of a pass.</summary>
    protected abstract void Move(int pass, float way, bool forward);

    protected abstract void Clear(bool silently);

    protected abstract void Recycle();

    protected void Tell(Action? notice)
    {
        try
        {
            notice?.Invoke();
        }
        catch (Exception e)
        {
            Log.Error($"{Title}: {e}");
        }
    }

    void Begin()
    {
        if (begun) return;
        begun = true;
        ReadStart();
        Tell(Started);
    }

    int PassAt(double passed) => Seconds > 0 && passed > 0 ? (int)Math.Min(passed / Seconds, int.MaxValue) : 0;

    void Show(int pass, float share, bool forward)
    {
        var back = Loop == LoopKind.Yoyo && (pass & 1) == 1;
        if (back) share = 1 - share;
        Move(pass, Curve is null ? Ease.At(share) : Curve(share), forward != back);
    }

    /// <summary>A group member only raises Done: the group may play it again.</summary>
    void Finish()
    {
        Tell(Done);
        if (group is null) End(silently: false);
    }

    void Release()
    {
        if (!Ended || Listed || group is not null) return;
        target = null;
        Recycle();
    }

    void LeaveRing()
    {
        if (target is null) return;
        if (target.Tweens == this) target.Tweens = next == this ? null : next;
        previous.next = next;
        next.previous = previous;
        previous = next = this;
    }
}
