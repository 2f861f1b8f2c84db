/*
 * Renders sounds from sounds.json and tunes from .tune.json files and measures the samples, since
 * the exact waves aren't fixed. Samples joins the blocks of a clip into one array, and Strength
 * tells how much of a frequency is in it. Further cases check that a wrong recipe gives one error
 * on its line.
 */
using System.Runtime.InteropServices;

namespace Keepfall.Content.Tests;

public sealed class SoundTests : IDisposable
{
    readonly ContentFolder content = new();

    public void Dispose() => content.Dispose();

    /// <summary>
    /// The bytes of a block are read as 16-bit samples. In a clip with two channels the samples of
    /// both alternate.
    /// </summary>
    static short[] Samples(SoundClip clip) => [.. Enumerable.Range(0, clip.Blocks).SelectMany(i => MemoryMarshal.Cast<byte, short>(clip.Block(i)).ToArray())];

    /// <summary>How strongly a frequency sounds.</summary>
    static double Strength(short[] samples, int rate, double frequency)
    {
        // One term of a Fourier transform: the samples are multiplied by a sine and a cosine of
        // the frequency and summed up. The root of both squares doesn't depend on the phase. The
        // result grows with the number of samples, so compare strengths within one clip.
        var (sin, cos) = (0.0, 0.0);
        for (var i = 0; i < samples.Length; i++)
        {
            sin += samples[i] * Math.Sin(Math.Tau * frequency * i / rate);
            cos += samples[i] * Math.Cos(Math.Tau * frequency * i / rate);
        }
        return Math.Sqrt(sin * sin + cos * cos);
    }

    [Fact]
    public void A_recipe_sounds_at_its_pitch_without_clicks_or_clipping()
    {
        content.Write("art/ui/sounds.json", """
            {
              "Beep": {"volume": 1, "room": 0, "tones": [{"wave": "soft", "pitch": "A5", "length": 0.5}, {"wave": "sine", "pitch": 440, "length": 0.2, "at": 0.1}]},
              "Hum": {"loop": true, "tones": [{"wave": "sine", "pitch": 101.5, "attack": 0.03, "length": 1}]},
              "Same": "Beep",
              "Higher": {"like": "Beep", "pitch": 1.5, "filter": 1}
            }
            """);
        using var bundle = content.Open("art");
        var clip = bundle.Load<SoundClip>("ui", "beep")!;
        var samples = Samples(clip);

        Assert.InRange(clip.Duration, 0.5f, 0.7f);
        // A sound that starts or ends away from zero would click.
        Assert.Equal((0, 0), (samples[0], samples[^1]));
        // The upper bound stays below 32767, where clipping would begin. The cast to int is needed
        // because Math.Abs throws for the smallest short.
        Assert.InRange(samples.Max(s => Math.Abs((int)s)), 10000, 31200);
        // A5 is 880 Hz; 700 Hz is in neither tone and serves as the measure of what leaks in.
        Assert.True(Strength(samples, clip.SampleRate, 880) > 20 * Strength(samples, clip.SampleRate, 700));
        Assert.Equal(samples, Samples(bundle.Load<SoundClip>("ui", "same")!));
        var hum = bundle.Load<SoundClip>("ui", "hum")!;
        Assert.Equal(1, hum.Duration);
        // 101.5 waves don't fit evenly into the one second, so a plain cut would leave a jump
        // between the last sample and the first.
        Assert.InRange(Math.Abs(Samples(hum)[0] - Samples(hum)[^1]), 0, 1000);
        var higher = Samples(bundle.Load<SoundClip>("ui", "higher")!);
        // "Higher" multiplies the pitch by 1.5, so 880 Hz moves to 1320 and little may be left at
        // 880.
        Assert.True(Strength(higher, clip.SampleRate, 1320) > 20 * Strength(higher, clip.SampleRate, 880));
    }

    [Fact]
    public void A_tune_lasts_as_long_as_its_beats_and_loops_without_a_seam()
    {
        // A length holds for the notes after it. Part A is 1 + 0.5 + 0.5 + 2 = 4 beats, and part B
        // is 2 + 2 + 2 = 6, as the 2 carries over into its second string. A B A is 14 beats, at
        // 120 a minute 7 seconds.
        content.Write("art/ui/song.tune.json", """
            {"tempo": 120, "parts": "A B A", "tracks": {
              "one": {"wave": "bell", "decay": 2, "release": 1, "pan": -1, "A": "C5 E5:.5 G5 | C5+E5:2", "B": ["C4:2", "- C4"]},
              "two": {"wave": "noise", "high": 4000, "decay": 0.1, "pan": 1, "A": "C4 C4 C4 C4"}}}
            """);
        using var bundle = content.Open("art");
        var clip = bundle.Load<SoundClip>("ui", "song")!;
        var samples = Samples(clip);

        Assert.Equal((2, 7f), (clip.Channels, clip.Duration));
        // The last chord still sounds when the tune starts anew, and goes on from where it was.
        Assert.InRange(Math.Abs(samples[0] - samples[^2]), 0, 1500);
        // The first 200 values are 100 moments of two channels; silence there would mean that the
        // start fades in anew.
        Assert.Contains(samples.Take(200), s => Math.Abs((int)s) > 100);
    }

    [Theory]
    [InlineData("sounds.json", "{\"a\":\n{\"tones\": [{\"wave\": \"flute\", \"length\": 1}]}}", "no wave \"flute\"")]
    [InlineData("sounds.json", "{\"a\":\n{\"tones\": [{\"wave\": \"sine\", \"length\": 1, \"pitch\": \"H4\"}]}}", "\"H4\" is no note")]
    [InlineData("sounds.json", "{\"a\":\n{\"tones\": [{\"wave\": \"sine\", \"length\": 0}]}}", "has a length")]
    [InlineData("sounds.json", "{\"a\":\n{\"volume\": 2, \"tones\": [{\"wave\": \"sine\", \"length\": 1}]}}", "a volume lies above 0")]
    [InlineData("sounds.json", "{\"a\":\n\"b\"}", "no ui/b in this bundle")]
    [InlineData("sounds.json", "{\"a\":\n{\"like\": \"b\", \"pitch\": 2, \"filter\": 1}}", "no sound \"b\"")]
    [InlineData("b.tune.json", "{\"tempo\": 100, \"parts\": \"A\", \"tracks\": {\"x\": {\"wave\": \"sine\", \"A\": \"C4 C4\"}, \"y\": {\"wave\": \"sine\",\n\"A\": \"C4\"}}}",
        "part A has 1 beats here, 2")]
    [InlineData("b.tune.json", "{\"tempo\": 100,\n\"parts\": \"A B\", \"tracks\": {\"x\": {\"wave\": \"sine\", \"A\": \"C4\"}}}", "no track has a part B")]
    public void Mistakes_are_reported_with_their_line(string name, string text, string message)
    {
        content.Write($"art/ui/{name}", text);
        var error = Assert.Single(content.Build());
        Assert.Contains(message, error.Message);
        Assert.Equal(2, error.Line);
    }
}
