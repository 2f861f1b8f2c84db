namespace Keepfall.Engine;

/// <summary>Places in a frame where engine services do their part; <see cref="World.RunFrame"/> shows the whole order.</summary>
public enum Phase
{
    /// <summary>Pointer and key events, before any component's frame hook.</summary>
    Input,
    /// <summary>Tweens and animations, after frame hooks and routines, before late hooks.</summary>
    Motion,
    /// <summary>Rectangles of groups and fitters that changed.</summary>
    Layout,
    /// <summary>Collecting what is visible and drawing it.</summary>
    Draw,
}
