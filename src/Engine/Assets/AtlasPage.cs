using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A picture that holds many sprites: RGBA, 8 bits a channel, colours multiplied by alpha.</summary>
public sealed class AtlasPage(AssetBundle bundle, int index, int width, int height, long offset) : Texture
{
    /// <summary>The middle of a white spot that every page has, so that plain rectangles share a batch with sprites.</summary>
    public const int WhiteX = 2, WhiteY = 2;

    public override string Name { get; } = $"{bundle.Name} {index}";
    public override int Width => width;
    public override int Height => height;
    public override bool Shrinks => true;

    public override Vector2? WhiteSpot { get; } = new((float)WhiteX / width, (float)WhiteY / height);

    public override float AlphaAt(Vector2 uv)
    {
        var (x, y) = (Math.Clamp((int)(uv.X * width), 0, width - 1), Math.Clamp((int)(uv.Y * height), 0, height - 1));
        return bundle.ReadBytes(offset + (y * width + x) * 4L + 3, 1)[0] / 255f;
    }

    /// <summary>Reads the pixels from the bundle. They are not kept.</summary>
    public override byte[] ReadPixels() => bundle.ReadBytes(offset, width * height * 4);
}
