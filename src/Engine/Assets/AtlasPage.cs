namespace Keepfall.Engine;

/// <summary>A picture that holds many sprites: RGBA, 8 bits a channel, colours multiplied by alpha.</summary>
public sealed class AtlasPage(AssetBundle bundle, int width, int height, long offset)
{
    /// <summary>The middle of a white spot that every page has, so that plain rectangles share a batch with sprites.</summary>
    public const int WhiteX = 2, WhiteY = 2;

    public int Width => width;
    public int Height => height;

    /// <summary>Reads the pixels from the bundle, row by row from the top. They are not kept.</summary>
    public byte[] ReadPixels() => bundle.ReadBytes(offset, width * height * 4);

    public override string ToString() => $"page {width}x{height} of {bundle.Name}";
}
