namespace Keepfall.Engine;

/// <summary>Plays one clip, and any number of short sounds over it. Switched off or destroyed, it falls silent.</summary>
public sealed class SoundSource : Component
{
    Voice? voice;

    public SoundClip? Clip { get; set; }

    public bool Loop { get; set; }

    public bool PlayOnEnable { get; set; }

    /// <summary>From 0 to 1; also holds for what sounds already.</summary>
    public float Volume
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            if (voice is not null) voice.Volume = field;
        }
    } = 1;

    public bool IsPlaying => voice is { Playing: true, Paused: false };

    /// <summary>The clip came to its end by itself; a loop never does.</summary>
    public event Action? Ended;

    /// <summary>Starts the clip from its beginning.</summary>
    public void Play()
    {
        Stop();
        if (Clip is null || !Running) return;
        voice = SoundPlayer.Play(Clip, Volume, Loop);
        voice.Ended += () => Ended?.Invoke();
    }

    /// <summary>A sound beside the clip, which goes on. It can't be stopped alone.</summary>
    public void PlayOnce(SoundClip clip, float volume = 1)
    {
        if (Running) SoundPlayer.Play(clip, Volume * volume);
    }

    public void Pause() => voice?.Pause();

    public void Resume() => voice?.Resume();

    public void Stop()
    {
        voice?.Stop();
        voice = null;
    }

    protected override void OnEnable()
    {
        if (PlayOnEnable) Play();
    }

    protected override void OnDisable() => Stop();
}
