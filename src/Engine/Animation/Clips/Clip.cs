namespace Keepfall.Engine;

/// <summary>A movement of objects as a designer wrote it: curves for properties, and calls at certain times.</summary>
[Authored]
public sealed class Clip
{
    public string Name { get; set; } = "";

    /// <summary>Without one, as long as its longest curve.</summary>
    public float Duration
    {
        get => field > 0 ? field : Tracks.Count > 0 ? Tracks.Max(static t => t.Curve.Duration) : 0;
        set;
    }

    public ClipWrap Wrap { get; set; }

    public List<ClipTrack> Tracks { get; set; } = [];

    public TimedCall[] Calls { get; set; } = [];

    /// <summary>As long as there is another pass after each.</summary>
    internal double LoopLength => Wrap == ClipWrap.Once ? 0 : Duration;

    internal void Show(float time)
    {
        foreach (var track in Tracks) track.Show(time);
    }
}
