namespace Keepfall.Engine;

/// <summary>One sound while it plays.</summary>
public sealed class Voice
{
    float volume;

    internal Voice(SoundClip clip, float volume, bool loop)
    {
        Clip = clip;
        this.volume = volume;
        Loop = loop;
    }

    /// <summary>A voice that nobody hears, for code that holds one in any case.</summary>
    public static Voice Silent() => new(new("", 1, 1, []), 0, loop: true);

    public SoundClip Clip { get; }

    public bool Loop { get; }

    public bool Playing { get; private set; } = true;

    public bool Paused { get; private set; }

    /// <summary>Seconds since its start.</summary>
    public float Time { get; private set; }

    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            SoundPlayer.Output?.Change(this);
        }
    }

    /// <summary>Volume factor from 0 to 1: the more sounds started in the same burst, the lower.</summary>
    public float Share { get; init; } = 1;

    /// <summary>Its pitch is changed a little, since exact repeats sound mechanical.</summary>
    public bool Varied { get; init; }

    /// <summary>The factor for the samples. The square root keeps low volume settings audible.</summary>
    public float Gain => MathF.Sqrt(Math.Clamp(volume, 0, 1)) * Share;

    /// <summary>The audio output's own object for this voice.</summary>
    public object? Handle { get; set; }

    /// <summary>Raised when it plays to its end, not on <see cref="Stop"/>.</summary>
    public event Action? Ended;

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    public void Stop()
    {
        if (!Playing) return;
        Playing = false;
        SoundPlayer.Output?.Stop(this);
    }

    internal void Advance(float seconds)
    {
        if (!Playing || Paused) return;
        Time += seconds;
        if (Loop || Time < Clip.Duration) return;
        Stop();
        Ended?.Invoke();
    }

    void SetPaused(bool value)
    {
        if (Paused == value || !Playing) return;
        Paused = value;
        SoundPlayer.Output?.Change(this);
    }
}
