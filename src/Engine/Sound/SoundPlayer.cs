namespace Keepfall.Engine;

/// <summary>
/// Plays voices, with or without an audio output. Sounds that start together are each played more softly, so that a volley neither clips nor drowns
/// the rest.
/// </summary>
public static class SoundPlayer
{
    /// <summary>Sounds that start within this many seconds belong to one burst.</summary>
    const float Burst = .25f;

    /// <summary>Upper limit of sounds in a burst that reach the output: nobody would hear another.</summary>
    const int BurstLimit = 24;

    static readonly List<Voice> Voices = [];

    static SoundPlayer()
    {
        World.Every(Phase.Motion, Advance);
        World.OnReset(StopAll);
    }

    /// <summary>Set by the window when there is a sound device.</summary>
    public static ISoundOutput? Output { get; set; }

    /// <summary>Volume of button clicks.</summary>
    public static float ClickVolume { get; set; } = 1;

    /// <summary>Raised when a voice starts.</summary>
    public static event Action<Voice>? Started;

    /// <param name="varied">Gives it a slightly different pitch each time, as every sound in a burst has.</param>
    public static Voice Play(SoundClip clip, float volume = 1, bool loop = false, bool varied = false)
    {
        var (others, repeats) = (0, 0);
        foreach (var other in Voices)
        {
            if (other is not { Playing: true, Loop: false, Time: < Burst }) continue;
            others++;
            if (other.Clip == clip) repeats++;
        }
        var voice = new Voice(clip, volume, loop)
        {
            Share = loop ? 1 : 1 / MathF.Sqrt(1 + repeats + others / 6f),
            Varied = !loop && (varied || others > 0),
        };
        Voices.Add(voice);
        if (loop || others < BurstLimit) Output?.Start(voice);
        Started?.Invoke(voice);
        return voice;
    }

    public static void StopAll()
    {
        foreach (var voice in Voices) voice.Stop();
        Voices.Clear();
    }

    static void Advance()
    {
        // An Ended handler may start voices; those advance from the next frame.
        var end = Voices.Count;
        for (var i = 0; i < end; i++) Voices[i].Advance(Time.UnscaledDelta);
        Voices.RemoveAll(static v => !v.Playing);
    }
}
