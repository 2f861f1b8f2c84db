using System.Globalization;
using Keepfall.Engine;

namespace Keepfall.Driving;

/// <summary>Notes the sounds that the game starts, heard or not.</summary>
sealed class SoundLog
{
    /// <summary>Upper limit of noted sounds, for long runs that never ask.</summary>
    const int Capacity = 5000;

    readonly List<string> entries = [];
    float start;

    public SoundLog() => SoundPlayer.Started += voice =>
    {
        if (entries.Count < Capacity) entries.Add(string.Create(CultureInfo.InvariantCulture, $"{Time.UnscaledNow - start:0.00} {voice.Clip.Name} {voice.Gain:0.00}{(voice.Loop ? " loop" : "")}"));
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
