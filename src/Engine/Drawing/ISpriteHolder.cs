namespace Keepfall.Engine;

/// <summary>Shows one sprite that others may exchange.</summary>
public interface ISpriteHolder
{
    Sprite? Sprite { get; set; }
}
