namespace Keepfall.Engine;

/// <summary>What a text does that is larger than its rectangle.</summary>
public enum Overflow
{
    /// <summary>Gets smaller until it fits.</summary>
    Shrink,
    /// <summary>Ends with dots.</summary>
    Dots,
    /// <summary>Goes on beyond the rectangle.</summary>
    Show,
}
