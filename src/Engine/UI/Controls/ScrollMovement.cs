namespace Keepfall.Engine;

/// <summary>What a scroll view does at the ends of its content.</summary>
public enum ScrollMovement
{
    /// <summary>Gives way a little and springs back.</summary>
    Elastic,
    /// <summary>Stops there.</summary>
    Clamped,
    /// <summary>Goes on without end; for content that code moves past its ends.</summary>
    Unrestricted,
}
