namespace Keepfall.Engine;

/// <summary>A picture that quads are cut from. The engine knows its size and name; the window turns it into something the graphics card can show.</summary>
public abstract class Texture
{
    /// <summary>Plain white, for rectangles of one colour. The window takes a white spot of whatever it draws from at the time, so they don't interrupt it.</summary>
    public static readonly Texture White = new Plain();

    public abstract string Name { get; }

    public abstract int Width { get; }

    public abstract int Height { get; }

    /// <summary>Where the window keeps its own form of the picture, so that drawing needs no look-up.</summary>
    public object? Handle { get; set; }

    sealed class Plain : Texture
    {
        public override string Name => "white";
        public override int Width => 1;
        public override int Height => 1;
    }
}
