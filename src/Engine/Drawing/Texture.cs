using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A texture as the engine sees it; the window uploads it to the GPU.</summary>
public abstract class Texture
{
    /// <summary>Plain white, for solid rectangles. Drawn from an atlas page's white spot where possible, so that it breaks no batch.</summary>
    public static readonly Texture White = new PixelTexture("white", 1, 1, [255, 255, 255, 255]);

    public abstract string Name { get; }

    public abstract int Width { get; }

    public abstract int Height { get; }

    /// <summary>The renderer's own object for this texture, kept here to save a lookup.</summary>
    public object? Handle { get; set; }

    /// <summary>UV of a solid white area, if the texture has one.</summary>
    public virtual Vector2? WhiteSpot => null;

    /// <summary>Opacity at a UV point, for touches and masks; too slow to read whole pictures.</summary>
    public virtual float AlphaAt(Vector2 uv) => 1;

    /// <summary>Whether it may be drawn much smaller than its size and needs mipmaps.</summary>
    public virtual bool Shrinks => false;

    /// <summary>
    /// Writes RGBA, 8 bits a channel, colours multiplied by alpha, row by row from the top. False for textures that exist only on the GPU.
    /// </summary>
    public virtual bool ReadPixels(byte[] into) => false;

    public byte[] ReadPixels()
    {
        var pixels = new byte[Width * Height * 4];
        ReadPixels(pixels);
        return pixels;
    }
}
