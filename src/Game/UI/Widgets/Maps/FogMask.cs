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

    /// <summary>Seconds in which a hole appears.</summary>
    public float fadeTime = 1;

    PixelTexture? fogOfWarTexture;
    GridPos size;

    /// <summary>The opacity that each texel has, and the one to which it fades; row by row from the top.</summary>
    byte[] shown = [], target = [];

    /// <summary>What is drawn.</summary>
    byte[] pixels = [];

    /// <summary>The mist that a hole leaves, row by row from the top.</summary>
    byte[]? holeTextureAlphaBuffer;

    /// <summary>The holes that appear, the latest last.</summary>
    readonly List<Hole> fading = [];

    const int Whole = 256;

    /// <summary>A hole appears in so many steps. The eye tells no more apart, and for each the texels are mixed and sent to the graphics card.</summary>
    const int Steps = 32;

    /// <summary>Times an opacity, it is white of that opacity.</summary>
    const uint White = 0x01010101;

    int Width => size.X * sizeRate;

    int Height => size.Y * sizeRate;

    /// <summary>Covers a map of so many cells.</summary>
    public virtual void Load(GridPos size)
    {
        this.size = size;
        fading.Clear();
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
        // Holes of one frame fade as one: a step of a wagon opens a hundred.
        if (fading is [.., { From: null } latest])
        {
            fading.RemoveAt(fading.Count - 1);
            (start, first) = (Math.Min(start, latest.Left), Math.Min(first, latest.Top));
            (end, last) = (Math.Max(end, latest.Left + latest.Width), Math.Max(last, latest.Top + latest.Height));
        }
        fading.Add(new(start, first, end - start, last - first));
    }

    /// <summary>Ends all fading.</summary>
    protected void ShowAtOnce()
    {
        fading.Clear();
        target.CopyTo(shown, 0);
        Draw(0, shown.Length);
        fogOfWarTexture!.Change(0, Height);
    }

    protected override void OnFrame()
    {
        if (fading.Count == 0) return;
        var changes = false;
        foreach (var hole in fading)
        {
            hole.Time += Time.Delta;
            var step = (int)(Math.Min(hole.Time / fadeTime, 1) * Steps);
            changes |= step != hole.Step;
            hole.Step = step;
        }
        if (!changes) return;
        // All of them, as they may overlap.
        foreach (var hole in fading) Fade(hole);
        fading.RemoveAll(static hole => hole.Step == Steps);
    }

    /// <summary>Where holes overlap, the later one decides: it goes on from what the others have left.</summary>
    void Fade(Hole hole)
    {
        if (hole.From is null)
        {
            hole.From = new byte[hole.Width * hole.Height];
            for (var y = 0; y < hole.Height; y++) shown.AsSpan((hole.Top + y) * Width + hole.Left, hole.Width).CopyTo(hole.From.AsSpan(y * hole.Width));
        }
        var share = (ushort)(hole.Step * Whole / Steps);
        for (var y = 0; y < hole.Height; y++)
        {
            var first = (hole.Top + y) * Width + hole.Left;
            Blend(shown.AsSpan(first, hole.Width), hole.From.AsSpan(y * hole.Width, hole.Width), target.AsSpan(first, hole.Width), share);
            Draw(first, hole.Width);
        }
        fogOfWarTexture!.Change(hole.Top, hole.Top + hole.Height);
    }

    /// <param name="share">Of <paramref name="to"/>, in parts of <see cref="Whole"/>.</param>
    static void Blend(Span<byte> texels, ReadOnlySpan<byte> from, ReadOnlySpan<byte> to, ushort share)
    {
        var (before, after) = (new Vector<ushort>((ushort)(Whole - share)), new Vector<ushort>(share));
        var mixed = Vectors(texels);
        var starts = Vectors(from);
        var ends = Vectors(to);
        for (var i = 0; i < mixed.Length; i++)
        {
            Vector.Widen(starts[i], out var low, out var high);
            Vector.Widen(ends[i], out var lowEnd, out var highEnd);
            mixed[i] = Vector.Narrow((low * before + lowEnd * after) >> 8, (high * before + highEnd * after) >> 8);
        }
        if (HasRest(texels)) Blend(Last(texels), Last(from), Last(to), share);
        else for (var x = mixed.Length * Vector<byte>.Count; x < texels.Length; x++) texels[x] = (byte)((from[x] * (Whole - share) + to[x] * share) / Whole);
    }

    /// <summary>Leaves the lower opacity of both. A map opens with hundreds of holes, so it takes many texels at a time.</summary>
    static void Thin(Span<byte> texels, ReadOnlySpan<byte> hole)
    {
        var left = Vectors(texels);
        var holes = Vectors(hole);
        for (var i = 0; i < left.Length; i++) left[i] = Vector.Min(left[i], holes[i]);
        if (HasRest(texels)) Thin(Last(texels), Last(hole));
        else for (var x = left.Length * Vector<byte>.Count; x < texels.Length; x++) texels[x] = Math.Min(texels[x], hole[x]);
    }

    /// <summary>The picture is white with an opacity, multiplied by it as all textures are.</summary>
    void Draw(int first, int count)
    {
        var drawn = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()).Slice(first, count);
        var texels = shown.AsSpan(first, count);
        var whites = MemoryMarshal.Cast<uint, Vector<uint>>(drawn);
        var opacities = Vectors(texels);
        for (var i = 0; i < opacities.Length; i++)
        {
            Vector.Widen(opacities[i], out var left, out var right);
            var four = whites.Slice(i * 4, 4);
            four[0] = Vector.WidenLower(left) * White;
            four[1] = Vector.WidenUpper(left) * White;
            four[2] = Vector.WidenLower(right) * White;
            four[3] = Vector.WidenUpper(right) * White;
        }
        if (HasRest(texels)) Draw(first + count - Vector<byte>.Count, Vector<byte>.Count);
        else for (var x = opacities.Length * Vector<byte>.Count; x < count; x++) drawn[x] = texels[x] * White;
    }

    /// <summary>As many texels at a time as the processor takes. The rest at the end is left out.</summary>
    static Span<Vector<byte>> Vectors(Span<byte> texels) => MemoryMarshal.Cast<byte, Vector<byte>>(texels);

    static ReadOnlySpan<Vector<byte>> Vectors(ReadOnlySpan<byte> texels) => MemoryMarshal.Cast<byte, Vector<byte>>(texels);

    /// <summary>Whether <see cref="Vectors(Span{byte})"/> leaves out some that <see cref="Last(Span{byte})"/> covers.</summary>
    static bool HasRest(ReadOnlySpan<byte> texels) => texels.Length > Vector<byte>.Count && texels.Length % Vector<byte>.Count > 0;

    /// <summary>As many texels at the end as the processor takes at a time. Some are done twice, which changes nothing and is faster than one by one.</summary>
    static Span<byte> Last(Span<byte> texels) => texels[^Vector<byte>.Count..];

    static ReadOnlySpan<byte> Last(ReadOnlySpan<byte> texels) => texels[^Vector<byte>.Count..];

    byte[] ReadHole()
    {
        var hole = new byte[brush * brush];
        var uv = holeTexture.Uv;
        for (var y = 0; y < brush; y++)
            for (var x = 0; x < brush; x++)
                hole[y * brush + x] = (byte)MathF.Round(255 * (1 - holeTexture.Texture.AlphaAt(uv.Min + uv.Size * new Vector2(x + .5f, y + .5f) / brush)));
        return hole;
    }

    /// <summary>Texels that fade.</summary>
    sealed record Hole(int Left, int Top, int Width, int Height)
    {
        /// <summary>The opacity that they had before, row by row from the top; null until they begin to fade.</summary>
        public byte[]? From { get; set; }

        public float Time { get; set; }

        /// <summary>The latest of its <see cref="Steps"/>; none before its first frame.</summary>
        public int Step { get; set; } = -1;
    }
}
