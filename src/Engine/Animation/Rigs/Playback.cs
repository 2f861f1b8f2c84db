namespace Keepfall.Engine;

/// <summary>
/// An animation on a track of a skeleton, from when it was asked for until another takes its place. Its last pose holds until then.
/// Without an animation it is empty: what lies on lower tracks shows again.
/// </summary>
public sealed class Playback
{
    const double Rounding = 1e-6;

    internal Playback? Next;
    /// <summary>What it takes over from, while the two mix.</summary>
    internal Playback? Before;
    /// <summary>After how many seconds of the one before it starts.</summary>
    internal double Delay;
    double time;
    double toldUntil = Moments<RigEvent>.Start;
    double mixed;

    internal Playback(Skeleton skeleton, string name, RigAnimation? animation, bool loop, float mix)
    {
        (Skeleton, Name, Animation, Loop, Mix) = (skeleton, name, animation, loop, mix);
        Last = animation?.Duration ?? 0;
    }

    /// <summary>It was put on its track; only once.</summary>
    public event Action<Playback>? Started;

    /// <summary>Another one took its place, or the track was cleared.</summary>
    public event Action<Playback>? Ended;

    /// <summary>It came to its end: a loop each time round.</summary>
    public event Action<Playback>? Passed;

    /// <summary>Its time went on; the place to change its speed.</summary>
    public event Action<Playback>? Advanced;

    public Skeleton Skeleton { get; }

    /// <summary>The name it was asked for by; the skin may have an animation of its own under it.</summary>
    public string Name { get; }

    public RigAnimation? Animation { get; }

    public bool Loop { get; set; }

    /// <summary>-1 plays backwards.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>How much it changes what lies below; 0 leaves that as it is.</summary>
    public float Weight { get; set; } = 1;

    /// <summary>Seconds in which it takes over from the one before.</summary>
    public float Mix { get; set; }

    /// <summary>The part of the animation that is played.</summary>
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

    /// <summary>The place in the animation that is shown.</summary>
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

    /// <summary>When its present pass ends.</summary>
    internal double PassEnd => Loop && Length > 0 ? (Math.Floor(time / Length + Rounding) + 1) * Length : Math.Max(0, Length);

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

    /// <summary>What it takes over from goes on moving, but says nothing any more.</summary>
    internal void Fade(double seconds)
    {
        time += seconds * Speed;
        Mixed(seconds);
    }

    internal void Advance(double seconds)
    {
        var from = time;
        time += seconds * Speed;
        Mixed(seconds);
        if (Animation is not null) TellEvents();
        if (Playing) Advanced?.Invoke(this);
        if (Playing && Passes(from)) Passed?.Invoke(this);
    }

    void Mixed(double seconds)
    {
        mixed += seconds;
        if (!Mixing) Before = null;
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
