using Keepfall.Engine;

namespace Keepfall.Driving;

/// <summary>Records the sounds that the game starts, also in headless runs.</summary>
sealed class SoundLog
{
    /// <summary>Upper limit of recorded sounds, for long runs that never call <see cref="Take"/>.</summary>
    const int Capacity = 5000;

    readonly List<string> entries = [];
    float start;

    public SoundLog() => SoundPlayer.Started += voice =>
    {
        if (entries.Count == Capacity) return;
        entries.Add(FormattableString.Invariant($"{Time.UnscaledNow - start:0.00} {voice.Clip.Name} {voice.Gain:0.00}{(voice.Loop ? " loop" : "")}"));
    };

    /// <summary>A line each: seconds since the last call, name, gain.</summary>
    public string Take()
    {
        var text = entries.Count > 0 ? string.Join('\n', entries) : "(silence)";
        entries.Clear();
        start = Time.UnscaledNow;
        return text;
    }
}
