using System.Numerics;

namespace Keepfall.Engine;

/// <summary>An atlas texture: RGBA, 8 bits a channel, colours multiplied by alpha. Its pixels stay in the bundle until needed.</summary>
/// <param name="bands">Where each band of <see cref="PagePixels"/> lies in the bundle.</param>
public sealed class AtlasPage(AssetBundle bundle, int index, int width, int height, (long Offset, int Length)[] bands) : Texture
{
    /// <summary>The middle of a white spot that every page has, so that plain rectangles share a batch with sprites.</summary>
    public const int WhiteX = 2, WhiteY = 2;

    /// <summary>In pixels, the longest side of a page.</summary>
    public const int LongestSide = 4096;

    /// <summary>The band that <see cref="AlphaAt"/> read last: callers ask for neighbouring points.</summary>
    static (AtlasPage? Page, int Band, byte[] Pixels) lastRead = (null, 0, []);

    public override string Name { get; } = $"{bundle.Name} {index}";
    public override int Width => width;
    public override int Height => height;
    public override bool Shrinks => true;

    /// <summary>Bytes that the compressed pixels take in the bundle.</summary>
    public int StoredLength => bands.Sum(band => band.Length);

    public override Vector2? WhiteSpot { get; } = new((float)WhiteX / width, (float)WhiteY / height);

    public override float AlphaAt(Vector2 uv)
    {
        var (x, y) = (Math.Clamp((int)(uv.X * width), 0, width - 1), Math.Clamp((int)(uv.Y * height), 0, height - 1));
        var (band, row) = Math.DivRem(y, PagePixels.BandRows);
        if (lastRead.Page != this || lastRead.Band != band)
        {
            var pixels = new byte[PagePixels.BandOf(band, width, height).GetOffsetAndLength(width * height * 4).Length];
            ReadBand(band, pixels);
            lastRead = (this, band, pixels);
        }
        return lastRead.Pixels[(row * width + x) * 4 + 3] / 255f;
    }

    public override bool ReadPixels(byte[] into)
    {
        try
        {
            Parallel.For(0, bands.Length, band => ReadBand(band, into.AsSpan(PagePixels.BandOf(band, width, height))));
        }
        catch (AggregateException errors) when (errors.InnerException is AssetException first)
        {
            throw new AssetException(first.Message, errors);
        }
        return true;
    }

    void ReadBand(int band, Span<byte> into)
    {
        if (!PagePixels.TryUnpack(bundle.ReadBytes(bands[band].Offset, bands[band].Length), into, width))
            throw new AssetException($"Page {Name} is broken");
    }
}
