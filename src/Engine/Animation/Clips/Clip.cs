namespace Keepfall.Engine;

/// <summary>An authored animation: property curves and timed calls.</summary>
[Authored]
public sealed class Clip
{
    public string Name { get; set; } = "";

    /// <summary>Seconds; defaults to the length of the longest curve.</summary>
    public float Duration
    {
        get => field > 0 ? field : Tracks.Count > 0 ? Tracks.Max(static t => t.Curve.Duration) : 0;
        set;
    }

    public ClipWrap Wrap { get; set; }

    public List<ClipTrack> Tracks { get; set; } = [];

    public TimedCall[] Calls { get; set; } = [];

    /// <summary>The duration for a repeating clip; 0 for one that plays once.</summary>
    internal double LoopLength => Wrap == ClipWrap.Once ? 0 : Duration;

    internal void Show(float time)
    {
        foreach (var track in Tracks) track.Show(time);
    }
}
