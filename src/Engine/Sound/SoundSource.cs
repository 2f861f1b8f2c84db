namespace Keepfall.Engine;

/// <summary>Plays one clip, and one-shot sounds on top of it. The clip stops when the component is disabled or destroyed.</summary>
public sealed class SoundSource : Component
{
    Voice? voice;

    public SoundClip? Clip { get; set; }

    public bool Loop { get; set; }

    public bool PlayOnEnable { get; set; }

    /// <summary>0 to 1; also applies to the clip that is playing.</summary>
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

    /// <summary>Raised when the clip plays to its end; never for a loop.</summary>
    public event Action? Ended;

    public void Play()
    {
        Stop();
        if (Clip is null || !Running) return;
        voice = SoundPlayer.Play(Clip, Volume, Loop);
        voice.Ended += () => Ended?.Invoke();
    }

    /// <summary>Plays a one-shot sound without interrupting the clip. It has no handle to stop it.</summary>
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
