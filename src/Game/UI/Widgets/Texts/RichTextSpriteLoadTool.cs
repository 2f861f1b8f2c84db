namespace Keepfall.Game;

/// <summary>A mark for templates. Texts load web pictures through the cache with or without it.</summary>
public sealed class RichTextSpriteLoadTool : Component;
