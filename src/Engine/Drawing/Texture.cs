using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A picture that quads are cut from. The engine knows its size and name; the window turns it into something the graphics card can show.</summary>
public abstract class Texture
{
    /// <summary>Plain white, for rectangles of one colour. Drawn from the white spot of whatever comes before it, so that it interrupts nothing.</summary>
    public static readonly Texture White = new PixelTexture("white", 1, 1, [255, 255, 255, 255]);

    public abstract string Name { get; }

    public abstract int Width { get; }

    public abstract int Height { get; }

    /// <summary>Where the window keeps its own form of the picture, so that drawing needs no look-up.</summary>
    public object? Handle { get; set; }

    /// <summary>A place in the picture that is white all around, if it has one.</summary>
    public virtual Vector2? WhiteSpot => null;

    /// <summary>How opaque the picture is at a point, given as fractions from its upper left corner. Made for touches and masks, not for reading pictures.</summary>
    public virtual float AlphaAt(Vector2 uv) => 1;

    /// <summary>Whether parts of it are also shown much smaller than they are.</summary>
    public virtual bool Shrinks => false;

    /// <summary>Counts up when the pixels became others.</summary>
    public virtual int Version => 0;

    /// <summary>Writes RGBA, 8 bits a channel, colours multiplied by alpha, row by row from the top. False for pictures that the graphics card makes.</summary>
    public virtual bool ReadPixels(byte[] into) => false;

    public byte[] ReadPixels()
    {
        var pixels = new byte[Width * Height * 4];
        ReadPixels(pixels);
        return pixels;
    }
}
