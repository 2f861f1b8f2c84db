namespace Keepfall.Engine;

/// <summary>Plays any number of voices at once, with or without an audio output.</summary>
public static class SoundPlayer
{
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

    public static Voice Play(SoundClip clip, float volume = 1, bool loop = false)
    {
        var voice = new Voice(clip, volume, loop);
        Voices.Add(voice);
        Output?.Start(voice);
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
