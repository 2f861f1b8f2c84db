using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A texture from pixels in memory: RGBA, colours multiplied by alpha, row by row from the top.</summary>
public sealed class PixelTexture(string name, int width, int height, byte[] pixels) : Texture
{
    public override string Name => name;

    public override int Width => width;

    public override int Height => height;

    public override float AlphaAt(Vector2 uv) =>
        pixels[(Math.Clamp((int)(uv.Y * height), 0, height - 1) * width + Math.Clamp((int)(uv.X * width), 0, width - 1)) * 4 + 3] / 255f;

    public override bool ReadPixels(byte[] into)
    {
        pixels.CopyTo(into, 0);
        return true;
    }
}
