using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A texture from pixels in memory: RGBA, colours multiplied by alpha, row by row from the top.</summary>
public sealed class PixelTexture(string name, int width, int height, byte[] pixels) : Texture
{
    public override string Name => name;

    public override int Width => width;

    public override int Height => height;

    public byte[] Pixels => pixels;

    /// <summary>The rows that differ from what was last drawn: the first, and the end behind the last. Whoever draws them clears it.</summary>
    public (int First, int End) ChangedRows { get; set; }

    public override float AlphaAt(Vector2 uv) =>
        pixels[(Math.Clamp((int)(uv.Y * height), 0, height - 1) * width + Math.Clamp((int)(uv.X * width), 0, width - 1)) * 4 + 3] / 255f;

    /// <summary>Call after changing these rows of a picture that may have been drawn already.</summary>
    public void Change(int first, int end) =>
        ChangedRows = ChangedRows.End == 0 ? (first, end) : (Math.Min(ChangedRows.First, first), Math.Max(ChangedRows.End, end));

    public override bool ReadPixels(byte[] into)
    {
        pixels.CopyTo(into, 0);
        return true;
    }
}
