namespace Keepfall.Engine.Desktop;

/// <summary>A picture to be taken: where it goes and after how many seconds of the game's own time.</summary>
public sealed record Shot(string File, double After);
