namespace Keepfall.Engine;

/// <summary>A skeleton's tracks, each with a current playback and a queue. Event handlers may play or clear tracks at any time.</summary>
sealed class SkeletonTracks
{
    Playback?[] playing = [];

    /// <summary>Whether anything plays, so that the pose changes with time.</summary>
    public bool Any { get; private set; }

    /// <summary>Lowest first; empty tracks are null.</summary>
    public ReadOnlySpan<Playback?> Playing => playing;

    public Playback? this[int track] => track < playing.Length ? playing[track] : null;

    public void Play(int track, Playback next)
    {
        if (track >= playing.Length) Array.Resize(ref playing, track + 1);
        Switch(track, next, 0);
    }

    public void Queue(int track, Playback next, double delay)
    {
        if (this[track] is not { } last)
        {
            Play(track, next);
            return;
        }
        while (last.Next is not null) last = last.Next;
        next.Delay = delay > 0 ? delay : last.PassEnd;
        last.Next = next;
    }

    public void Clear(int track)
    {
        if (this[track] is not { } old) return;
        playing[track] = null;
        old.End();
    }

    public void ClearAll()
    {
        for (var i = 0; i < playing.Length; i++) Clear(i);
    }

    public void Advance(double seconds)
    {
        Any = false;
        for (var i = 0; i < playing.Length; i++)
        {
            if (playing[i] is not { } now) continue;
            Any = true;
            now.Advance(seconds);
            // Several short playbacks may fall due in one frame; the limit keeps an endless chain from hanging it.
            for (var steps = 0; steps < 8 && playing[i] is { NextIsDue: true } over; steps++)
                Switch(i, over.Next!, over.Speed > 0 ? (over.Time - over.Next!.Delay) / over.Speed : 0);
            if (playing[i] is not { Animation: null, Next: null, Mixing: false } done) continue;
            Clear(i);
            done.Skeleton.Reuse(done);
        }
    }

    void Switch(int track, Playback next, double late)
    {
        var old = playing[track];
        playing[track] = next;
        Any = true;
        if (old is not null)
        {
            if (next.Mix > 0 && (old.Animation is not null || old.Before is not null)) next.Before = old;
            old.Next = null;
            old.End();
        }
        if (playing[track] == next) next.Start(Math.Max(0, late));
    }
}
