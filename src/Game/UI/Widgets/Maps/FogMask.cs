using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>Mist over a map of cells: a small soft picture that is stretched over all of it, with a hole for each uncovered cell.</summary>
public abstract class FogMask : Component
{
    public Image image = null!;

    /// <summary>The shape of a hole: where it is opaque, the mist is gone.</summary>
    public Sprite holeTexture = null!;

    /// <summary>Texels of a cell, and of a hole.</summary>
    public int sizeRate = 10, brush = 50;

    /// <summary>Seconds in which thick mist is gone.</summary>
    public float fadeTime = 1;

    PixelTexture? fogOfWarTexture;
    GridPos size;

    /// <summary>The opacity that each texel has, and the one to which it fades; row by row from the top.</summary>
    byte[] shown = [], target = [];

    /// <summary>What is drawn.</summary>
    byte[] pixels = [];

    /// <summary>The mist that a hole leaves, row by row from the top.</summary>
    byte[]? holeTextureAlphaBuffer;

    /// <summary>The texels among which some are fading. Empty while none is.</summary>
    (int Left, int Top, int Right, int Bottom) fading;

    /// <summary>The part of a step of opacity that is left over from the last frame.</summary>
    float rest;

    /// <summary>Times an opacity, it is white of that opacity.</summary>
    const uint White = 0x01010101;

    int Width => size.X * sizeRate;

    int Height => size.Y * sizeRate;

    /// <summary>Covers a map of so many cells.</summary>
    public virtual void Load(GridPos size)
    {
        this.size = size;
        fading = default;
        pixels = new byte[Width * Height * 4];
        shown = new byte[Width * Height];
        target = new byte[Width * Height];
        Array.Fill(pixels, byte.MaxValue);
        Array.Fill(shown, byte.MaxValue);
        Array.Fill(target, byte.MaxValue);
        holeTextureAlphaBuffer ??= ReadHole();
        fogOfWarTexture = new("mist", Width, Height, pixels);
        image.Sprite = PictureFile.Whole(fogOfWarTexture);
    }

    /// <summary>Cuts the hole of a cell, or fills it. Without an animation it shows only after <see cref="ShowAtOnce"/>.</summary>
    /// <param name="posY">Counted from the bottom.</param>
    protected void SetPosAlpha0(int posX, int posY, bool anima, bool hide = true)
    {
        var left = sizeRate * (2 * posX + 1) / 2 - brush / 2;
        var top = Height - brush / 2 - sizeRate * (2 * posY + 1) / 2;
        var (start, end) = (Math.Max(left, 0), Math.Min(left + brush, Width));
        var (first, last) = (Math.Max(top, 0), Math.Min(top + brush, Height));
        for (var y = first; y < last; y++)
        {
            var texels = target.AsSpan(y * Width + start, end - start);
            if (hide) Thin(texels, holeTextureAlphaBuffer.AsSpan((y - top) * brush + start - left, texels.Length));
            else texels.Fill(byte.MaxValue);
        }
        if (!anima) return;
        fading = fading == default
            ? (start, first, end, last)
            : (Math.Min(fading.Left, start), Math.Min(fading.Top, first), Math.Max(fading.Right, end), Math.Max(fading.Bottom, last));
    }

    /// <summary>Ends all fading.</summary>
    protected void ShowAtOnce()
    {
        fading = default;
        target.CopyTo(shown, 0);
        Draw(0, shown.Length);
        fogOfWarTexture!.Outdated = true;
    }

    protected override void OnFrame()
    {
        if (fading == default) return;
        rest += Time.Delta / fadeTime * byte.MaxValue;
        var step = (byte)Math.Min(rest, byte.MaxValue);
        rest -= step;
        var (left, top, right, bottom) = fading;
        var isDone = true;
        for (var y = top; y < bottom; y++)
        {
            var first = y * Width + left;
            isDone &= Fade(shown.AsSpan(first, right - left), target.AsSpan(first, right - left), step);
            Draw(first, right - left);
        }
        if (isDone) fading = default;
        fogOfWarTexture!.Outdated = true;
    }

    /// <summary>Brings texels nearer to what they fade to.</summary>
    /// <returns>Whether all have reached it.</returns>
    static bool Fade(Span<byte> texels, ReadOnlySpan<byte> to, byte step)
    {
        var steps = new Vector<byte>(step);
        var x = 0;
        for (; x <= texels.Length - Vector<byte>.Count; x += Vector<byte>.Count)
        {
            var (now, end) = (new Vector<byte>(texels[x..]), new Vector<byte>(to[x..]));
            var thinner = Vector.Max(end, now - Vector.Min(now, steps));
            var thicker = Vector.Min(end, now + Vector.Min(~now, steps));
            Vector.ConditionalSelect(Vector.GreaterThan(now, end), thinner, thicker).CopyTo(texels[x..]);
        }
        for (; x < texels.Length; x++) texels[x] = (byte)(texels[x] > to[x] ? Math.Max(to[x], texels[x] - step) : Math.Min(to[x], texels[x] + step));
        return texels.SequenceEqual(to);
    }

    /// <summary>Leaves the lower opacity of both. A map opens with hundreds of holes, so it takes many texels at a time.</summary>
    static void Thin(Span<byte> texels, ReadOnlySpan<byte> hole)
    {
        var x = 0;
        for (; x <= texels.Length - Vector<byte>.Count; x += Vector<byte>.Count)
            Vector.Min(new Vector<byte>(texels[x..]), new Vector<byte>(hole[x..])).CopyTo(texels[x..]);
        for (; x < texels.Length; x++) texels[x] = Math.Min(texels[x], hole[x]);
    }

    /// <summary>The picture is white with an opacity, multiplied by it as all textures are.</summary>
    void Draw(int first, int count)
    {
        var drawn = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()).Slice(first, count);
        var texels = shown.AsSpan(first, count);
        var x = 0;
        for (; x <= count - Vector<byte>.Count; x += Vector<byte>.Count)
        {
            Vector.Widen(new Vector<byte>(texels[x..]), out var left, out var right);
            WriteWhite(left, drawn[x..]);
            WriteWhite(right, drawn[(x + Vector<ushort>.Count)..]);
        }
        for (; x < count; x++) drawn[x] = texels[x] * White;
    }

    static void WriteWhite(Vector<ushort> opacities, Span<uint> texels)
    {
        Vector.Widen(opacities, out var left, out var right);
        (left * White).CopyTo(texels);
        (right * White).CopyTo(texels[Vector<uint>.Count..]);
    }

    byte[] ReadHole()
    {
        var hole = new byte[brush * brush];
        var uv = holeTexture.Uv;
        for (var y = 0; y < brush; y++)
            for (var x = 0; x < brush; x++)
                hole[y * brush + x] = (byte)MathF.Round(255 * (1 - holeTexture.Texture.AlphaAt(uv.Min + uv.Size * new Vector2(x + .5f, y + .5f) / brush)));
        return hole;
    }
}
