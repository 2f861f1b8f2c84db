namespace Keepfall.Engine.Desktop;

/// <summary>A picture to be taken: its size, where it goes, and after how many seconds of the game's own time.</summary>
public sealed record Shot(string File, double After, int Width, int Height);
