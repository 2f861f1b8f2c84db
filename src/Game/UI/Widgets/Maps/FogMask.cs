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

    /// <summary>Seconds in which a hole opens.</summary>
    public float fadeTime = 1;

    /// <summary>The texels that are fading, with the opacity at the start and the end, and the seconds passed.</summary>
    readonly List<(int Index, byte From, byte To, float Passed)> alphaAnimas = [];

    PixelTexture? fogOfWarTexture;
    GridPos size;

    /// <summary>What is drawn now, and the opacity that each texel has or fades to; row by row from the top.</summary>
    byte[] pixels = [], target = [];

    /// <summary>The mist that a hole leaves, row by row from the top.</summary>
    byte[]? holeTextureAlphaBuffer;

    int Width => size.X * sizeRate;

    int Height => size.Y * sizeRate;

    /// <summary>Covers a map of so many cells.</summary>
    public virtual void Load(GridPos size)
    {
        this.size = size;
        alphaAnimas.Clear();
        pixels = new byte[Width * Height * 4];
        target = new byte[Width * Height];
        Array.Fill(pixels, byte.MaxValue);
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
        for (var y = Math.Max(top, 0); y < Math.Min(top + brush, Height); y++)
        {
            var first = y * Width + start;
            var texels = target.AsSpan(first, end - start);
            var hole = holeTextureAlphaBuffer.AsSpan((y - top) * brush + start - left, texels.Length);
            if (!hide) texels.Fill(byte.MaxValue);
            else if (!anima) Thin(texels, hole);
            for (var x = 0; anima && x < texels.Length; x++)
            {
                if (hide && hole[x] >= texels[x]) continue;
                if (hide) texels[x] = hole[x];
                alphaAnimas.Add((first + x, pixels[(first + x) * 4], texels[x], 0));
            }
        }
    }

    /// <summary>Ends all fading.</summary>
    protected void ShowAtOnce()
    {
        alphaAnimas.Clear();
        for (var i = 0; i < target.Length; i++) SetTexel(i, target[i]);
        fogOfWarTexture!.Outdated = true;
    }

    protected override void OnFrame()
    {
        if (alphaAnimas.Count == 0) return;
        var left = 0;
        for (var i = 0; i < alphaAnimas.Count; i++)
        {
            var (index, from, to, passed) = alphaAnimas[i];
            var part = (passed + Time.Delta) / fadeTime;
            SetTexel(index, part > 1 ? to : (byte)float.Lerp(from, to, part));
            if (part <= 1) alphaAnimas[left++] = (index, from, to, passed + Time.Delta);
        }
        alphaAnimas.RemoveRange(left, alphaAnimas.Count - left);
        fogOfWarTexture!.Outdated = true;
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
    void SetTexel(int index, byte alpha) => MemoryMarshal.Cast<byte, uint>(pixels.AsSpan())[index] = alpha * 0x01010101u;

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
