namespace Keepfall.Engine;

/// <summary>A picture made by code, pixel by pixel: RGBA, colours multiplied by alpha, from the upper left.</summary>
public sealed class PixelTexture(string name, int width, int height, byte[] pixels) : Texture
{
    int version;

    public override string Name => name;

    public override int Width => width;

    public override int Height => height;

    public override int Version => version;

    /// <summary>Written freely; shown after <see cref="Changed"/>.</summary>
    public Span<byte> Pixels => pixels;

    public void Changed() => version++;

    public override byte[] ReadPixels() => pixels;
}
