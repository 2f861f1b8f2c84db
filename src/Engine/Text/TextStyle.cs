namespace Keepfall.Engine;

/// <summary>How a stretch of text looks, and where it leads. No font means the one that suits the size; no colour, that of the whole text.</summary>
public readonly record struct TextStyle(float Size, string Font = "", Color? Color = null, float Raise = 0, string? Link = null);
