namespace Keepfall.Engine;

/// <summary>A picture that quads are cut from. The engine knows its size and name; the window turns it into something the graphics card can show.</summary>
public abstract class Texture
{
    public abstract string Name { get; }

    public abstract int Width { get; }

    public abstract int Height { get; }

    /// <summary>Where the window keeps its own form of the picture, so that drawing needs no look-up.</summary>
    public object? Handle { get; set; }
}
