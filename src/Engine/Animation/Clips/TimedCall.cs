namespace Keepfall.Engine;

/// <summary>Something that happens at a certain time of a clip or state.</summary>
[Authored]
public sealed class TimedCall : ITimed
{
    public float Time { get; set; }

    /// <summary>Passed to the player's Happened event; empty raises none.</summary>
    public string Name { get; set; } = "";

    public Callback? Call { get; set; }
}
