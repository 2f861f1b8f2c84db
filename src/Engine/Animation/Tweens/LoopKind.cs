namespace Keepfall.Engine;

/// <summary>How the passes of a repeated tween follow each other.</summary>
public enum LoopKind
{
    /// <summary>Each again from the start.</summary>
    Restart,
    /// <summary>Every second one backwards.</summary>
    Yoyo,
    /// <summary>Each goes on from where the last one ended.</summary>
    Onward,
}
