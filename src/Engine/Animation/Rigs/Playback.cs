namespace Keepfall.Engine;

/// <summary>An animation on a skeleton's track; it holds its last pose until it is replaced. One without an animation lets the lower tracks show.</summary>
public sealed class Playback
{
    const double Rounding = 1e-6;

    internal Playback? Next;
    /// <summary>The playback being faded out during the mix.</summary>
    internal Playback? Before;
    /// <summary>When queued: seconds into the previous playback at which this one starts.</summary>
    internal double Delay;
    double time;

    /// <summary>Events up to this time have been raised.</summary>
    double toldUntil = Moments<RigEvent>.Start;

    /// <summary>Seconds of the <see cref="Mix"/> that are over.</summary>
    double mixed;

    internal Playback(Skeleton skeleton, string name, RigAnimation? animation, bool loop, float mix)
    {
        Skeleton = skeleton;
        Name = name;
        Animation = animation;
        Loop = loop;
        Mix = mix;
        Last = animation?.Duration ?? 0;
    }

    /// <summary>Raised once, when it starts on its track.</summary>
    public event Action<Playback>? Started;

    /// <summary>Raised when it is replaced or its track is cleared.</summary>
    public event Action<Playback>? Ended;

    /// <summary>Raised at the end of the animation; for a loop, on every pass.</summary>
    public event Action<Playback>? Passed;

    /// <summary>Raised after each time step; a good place to change its speed.</summary>
    public event Action<Playback>? Advanced;

    public Skeleton Skeleton { get; }

    /// <summary>The requested name, which the skin may map to another animation.</summary>
    public string Name { get; }

    public RigAnimation? Animation { get; }

    public bool Loop { get; set; }

    /// <summary>-1 plays backwards.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Blend weight over the lower tracks, 0 to 1.</summary>
    public float Weight { get; set; } = 1;

    /// <summary>Seconds of cross-fade from the previous playback.</summary>
    public float Mix { get; set; }

    /// <summary>Start of the played range in seconds; <see cref="Last"/> is its end.</summary>
    public float First { get; set; }

    public float Last { get; set; }

    /// <summary>Seconds played; grows past the length when it loops or holds.</summary>
    public float Time
    {
        get => (float)time;
        set => time = toldUntil = value;
    }

    /// <summary>Whether it is on its track now.</summary>
    public bool Playing { get; internal set; }

    internal bool Mixing => mixed < Mix;

    internal float MixShare => Mix > 0 ? (float)Math.Min(1, mixed / Mix) : 1;

    /// <summary>The time in the animation to sample, looped or clamped.</summary>
    internal float Place
    {
        get
        {
            var length = Length;
            if (length <= 0) return First;
            return First + (float)(Loop ? time - Math.Floor(time / length) * length : Math.Clamp(time, 0, length));
        }
    }

    internal bool NextIsDue => Next is not null && time > Next.Delay - Rounding;

    double Length => Last - First;

    /// <summary>The time at which the current pass ends.</summary>
    internal double PassEnd => Loop && Length > 0 ? (Math.Floor(time / Length + Rounding) + 1) * Length : Math.Max(0, Length);

    /// <summary>Makes it as good as new.</summary>
    internal void Reset(float mix)
    {
        Mix = mix;
        Next = Before = null;
        Delay = time = mixed = 0;
        Speed = Weight = 1;
    }

    internal void Start(double late)
    {
        Playing = true;
        time = late * Speed;
        Started?.Invoke(this);
    }

    internal void End()
    {
        if (!Playing) return;
        Playing = false;
        Ended?.Invoke(this);
    }

    /// <summary>Advances a playback that is fading out, without raising events.</summary>
    internal void Fade(double seconds)
    {
        time += seconds * Speed;
        AdvanceMix(seconds);
    }

    internal void Advance(double seconds)
    {
        var from = time;
        time += seconds * Speed;
        AdvanceMix(seconds);
        if (Animation is not null) TellEvents();
        if (Playing) Advanced?.Invoke(this);
        if (Playing && Passes(from)) Passed?.Invoke(this);
    }

    void AdvanceMix(double seconds)
    {
        mixed += seconds;
        if (!Mixing && Before is { } over)
        {
            Before = null;
            Skeleton.Reuse(over);
        }
        Before?.Fade(seconds);
    }

    bool Passes(double from)
    {
        var length = Length;
        if (length <= 0) return from == 0 && time != 0;
        if (Loop) return Math.Floor((time + Rounding) / length) != Math.Floor((from + Rounding) / length);
        return from < length - Rounding && time > length - Rounding || from > Rounding && time < Rounding;
    }

    void TellEvents()
    {
        var (from, to, skipped) = (toldUntil, time, First);
        toldUntil = time;
        foreach (var happening in new Moments<RigEvent>(Animation!.Events, from + skipped, to + skipped, Loop ? Length : 0))
        {
            if (happening.Time >= First && happening.Time <= Last) Skeleton.Tell(happening.Name, this);
            if (!Playing) return;
        }
    }
}
