namespace Keepfall.Engine;

/// <summary>The style and link of a run of text. An empty font is chosen by size; a null colour means the label's.</summary>
public readonly record struct TextStyle(float Size, string Font = "", Color? Color = null, float Raise = 0, string? Link = null);
