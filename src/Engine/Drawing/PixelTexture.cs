using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A picture made by code, pixel by pixel: RGBA, colours multiplied by alpha, from the upper left.</summary>
public sealed class PixelTexture(string name, int width, int height, byte[] pixels) : Texture
{
    int version;

    public override string Name => name;

    public override int Width => width;

    public override int Height => height;

    public override int Version => version;

    /// <summary>Call <see cref="Changed"/> after writing.</summary>
    public Span<byte> Pixels => pixels;

    public void Changed() => version++;

    public override float AlphaAt(Vector2 uv) =>
        pixels[(Math.Clamp((int)(uv.Y * height), 0, height - 1) * width + Math.Clamp((int)(uv.X * width), 0, width - 1)) * 4 + 3] / 255f;

    public override bool ReadPixels(byte[] into)
    {
        pixels.CopyTo(into, 0);
        return true;
    }
}
