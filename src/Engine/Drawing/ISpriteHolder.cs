namespace Keepfall.Engine;

/// <summary>A component with one replaceable sprite.</summary>
public interface ISpriteHolder
{
    Sprite? Sprite { get; set; }
}
