namespace Keepfall.Game;

/// <summary>A part of a castle's layout: its id in the table of castle parts, and its cell.</summary>
[Authored]
public sealed class DemoPart
{
    public int X { get; set; }

    public int Y { get; set; }

    public int Id { get; set; }

    /// <summary>The share of its health that it has left.</summary>
    public float Health { get; set; } = 1;
}
