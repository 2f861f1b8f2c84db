namespace Keepfall.ContentBuilder;

/// <summary>Pixels as an atlas page holds them: RGBA, colours multiplied by alpha.</summary>
public sealed record Picture(int Width, int Height, byte[] Pixels)
{
    public ReadOnlySpan<byte> Row(int y) => Pixels.AsSpan(y * Width * 4, Width * 4);
}
