namespace Keepfall.Engine;

/// <summary>What a clip does at its end.</summary>
public enum ClipWrap
{
    /// <summary>Stops and stays at its last moment.</summary>
    Once,
    Loop,
    /// <summary>Runs back, then forward again.</summary>
    Swing,
}
