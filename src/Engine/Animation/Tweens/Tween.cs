namespace Keepfall.Engine;

/// <summary>
/// A handle to a running tween; safe to keep, and inert once the tween is over. A tween first moves in the frame after it was made, and reads its
/// start value after its delay. It doesn't stop other tweens, and ends without callbacks when its target is destroyed.
/// </summary>
public readonly struct Tween : IWait
{
    readonly TweenJob? job;
    readonly int version;

    internal Tween(TweenJob job) => (this.job, version) = (job, job.Version);

    internal TweenJob? Job => job is not null && job.Version == version && !job.Ended ? job : null;

    /// <summary>Neither done nor stopped.</summary>
    public bool Active => Job is not null;

    bool IWait.KeepWaiting => Active;

    /// <summary>Moves a value that belongs to no component.</summary>
    public static Tween Value<T>(Func<T> get, Action<T> set, T to, float seconds) where T : unmanaged =>
        Tweens.Run(ValueTween.Make(ValueTween.Kind.To, get, new Property<Func<T>, T>(g => g(), (_, v) => set(v)), Property<Func<T>, T>.Pack(to), seconds));

    /// <summary>Types a text over another. With a target it ends when that is destroyed.</summary>
    public static Tween Text(Func<string> get, Action<string> set, string to, float seconds, Component? target = null) =>
        Tweens.Run(TypingTween.Make(target, get, set, to, seconds));

    public static Tween Wait(float seconds) => Tweens.Run(ValueTween.Make(ValueTween.Kind.Wait, null, null, default, seconds));

    /// <summary>A callback as a step of a group.</summary>
    public static Tween Call(Action action) => Wait(0).WhenDone(action);

    /// <summary>A sequence. The group owns its members: stop, pause and repeat the group, not them.</summary>
    public static Tween InOrder(params ReadOnlySpan<Tween> tweens) => Tweens.Run(TweenGroup.Make(inOrder: true, tweens));

    /// <summary>All at once, each after its own delay.</summary>
    public static Tween Together(params ReadOnlySpan<Tween> tweens) => Tweens.Run(TweenGroup.Make(inOrder: false, tweens));

    public Tween With(Ease ease)
    {
        if (Job is { } tween) tween.Ease = ease;
        return this;
    }

    /// <summary>Uses a custom easing curve over time 0 to 1.</summary>
    public Tween With(Func<float, float> curve)
    {
        if (Job is { } tween) tween.Curve = curve;
        return this;
    }

    public Tween With(KeyedCurve curve) => With(curve.At);

    public Tween After(float delay)
    {
        if (Job is { } tween) tween.Delay = Math.Max(0, delay);
        return this;
    }

    /// <summary>Plays this many passes; -1 goes on until stopped.</summary>
    public Tween Repeat(int passes = -1, LoopKind kind = LoopKind.Restart)
    {
        if (Job is { } tween) (tween.Passes, tween.Loop) = (passes == 0 ? 1 : passes, kind);
        return this;
    }

    /// <summary>Goes by real time, whatever the time scale.</summary>
    public Tween Unscaled(bool on = true)
    {
        if (Job is { } tween) tween.Unscaled = on;
        return this;
    }

    /// <summary>Makes a relative tween add up with other tweens of the same property.</summary>
    public Tween Additive()
    {
        (Job as ValueTween)?.MakeAdditive();
        return this;
    }

    public Tween Pause(bool on = true)
    {
        if (Job is { } tween) tween.Paused = on;
        return this;
    }

    /// <summary>Called after the delay, once the start value is read.</summary>
    public Tween WhenStarted(Action notice)
    {
        if (Job is { } tween) tween.Started += notice;
        return this;
    }

    /// <summary>Called after each update.</summary>
    public Tween WhenMoved(Action notice)
    {
        if (Job is { } tween) tween.Moved += notice;
        return this;
    }

    /// <summary>Called after the last pass, or when the tween is stopped with completion.</summary>
    public Tween WhenDone(Action notice)
    {
        if (Job is { } tween) tween.Done += notice;
        return this;
    }

    /// <summary>Called when the tween ends, whether done or stopped.</summary>
    public Tween WhenOver(Action notice)
    {
        if (Job is { } tween) tween.Over += notice;
        return this;
    }

    /// <summary>Leaves the value where it is, or with <paramref name="complete"/> first brings it to its end, as if it had been played.</summary>
    public void Stop(bool complete = false) => Job?.Stop(complete);
}
