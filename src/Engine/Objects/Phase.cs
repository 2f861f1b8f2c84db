namespace Keepfall.Engine;

/// <summary>The points in a frame at which engine services run; <see cref="World.RunFrame"/> shows the whole order.</summary>
public enum Phase
{
    /// <summary>Pointer and key events, before any component's frame hook.</summary>
    Input,
    /// <summary>Tweens and animations, after frame hooks and routines, before late hooks.</summary>
    Motion,
    /// <summary>Layout groups and fitters update their rectangles.</summary>
    Layout,
    /// <summary>Collecting what is visible and drawing it.</summary>
    Draw,
}
