using System.Numerics;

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

/// <summary>Starts tweens on components: <c>card.Transform.Tween(Prop.LocalX, 100, .3f).With(Ease.BackOut)</c>.</summary>
public static class TweenMaking
{
    public static Tween Tween<TTarget, TValue>(this TTarget target, Property<TTarget, TValue> property, TValue to, float seconds) where TTarget : Component =>
        Make(ValueTween.Kind.To, target, property, to, seconds);

    /// <summary>Tweens relative to the start value; a rotation is about the local axes.</summary>
    public static Tween TweenBy<TTarget, TValue>(this TTarget target, Property<TTarget, TValue> property, TValue change, float seconds) where TTarget : Component =>
        Make(ValueTween.Kind.By, target, property, change, seconds);

    /// <summary>Turns further about the object's own axes, on top of whatever else turns it: 360 is one whole turn.</summary>
    public static Tween TweenTurn(this Transform target, Vector3 degrees, float seconds) =>
        Make(ValueTween.Kind.Add, target, Prop.Turn, degrees, seconds);

    /// <summary>Swings out by <paramref name="by"/> and back, <paramref name="count"/> times and ever less; <paramref name="elasticity"/> is how far it goes over to the other side (0 to 1).</summary>
    public static Tween Punch<TTarget, TValue>(this TTarget target, Property<TTarget, TValue> property, TValue by, float seconds, int count = 10, float elasticity = 1)
        where TTarget : Component => Swing(ValueTween.Kind.Punch, target, property, by, seconds, count, elasticity, true);

    /// <summary>Jumps about its place, <paramref name="count"/> times; <paramref name="randomness"/> is by how many degrees the directions stray from a straight line.</summary>
    public static Tween Shake<TTarget, TValue>(this TTarget target, Property<TTarget, TValue> property, TValue strength, float seconds, int count = 10, float randomness = 90, bool fadeOut = true)
        where TTarget : Component => Swing(ValueTween.Kind.Shake, target, property, strength, seconds, count, randomness, fadeOut);

    /// <summary>Types a text over the present one, character by character; tags are never cut.</summary>
    public static Tween TweenText(this Label target, string to, float seconds) => Engine.Tween.Text(() => target.Text, t => target.Text = t, to, seconds, target);

    /// <summary>Stops this component's tweens, not those of its object's other components.</summary>
    public static void StopTweens(this Component target, bool complete = false) => TweenJob.StopAll(target, complete);

    /// <summary>For a property that was looked up by its name.</summary>
    internal static Tween Make(Component target, Property property, float to, float seconds) =>
        Tweens.Run(ValueTween.Make(ValueTween.Kind.To, target, property, new(to, 0, 0, 0), seconds));

    static Tween Make<TTarget, TValue>(ValueTween.Kind kind, TTarget target, Property<TTarget, TValue> property, TValue value, float seconds) where TTarget : class =>
        Tweens.Run(ValueTween.Make(kind, target, property, Property<TTarget, TValue>.Pack(value), seconds));

    static Tween Swing<TTarget, TValue>(ValueTween.Kind kind, TTarget target, Property<TTarget, TValue> property, TValue by, float seconds, int count, float looseness, bool fades) where TTarget : class
    {
        var job = ValueTween.Make(kind, target, property, Property<TTarget, TValue>.Pack(by), seconds);
        job.Swing(count, looseness, fades);
        return Tweens.Run(job);
    }
}
