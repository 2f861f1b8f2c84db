namespace Keepfall.Game;

/// <summary>Marks the post under a column of a castle.</summary>
public sealed class SupportFlag : Component
{
    /// <summary>The column.</summary>
    public int index;
}
