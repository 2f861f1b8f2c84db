using System.Buffers;
using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Engine.Desktop;

/// <summary>Uploads the engine's textures to the GPU when they are first drawn, and releases them when they are no longer used.</summary>
sealed class GpuTextures(GraphicsDevice device, bool fine)
{
    /// <summary>The last mipmap level, a quarter of the size. In smaller ones the neighbours on an atlas page would bleed into each other.</summary>
    const int SmallestLevel = 2;

    /// <summary>Bytes of the upload buffer. All pages fit in, so that one buffer serves them all.</summary>
    const int Room = 8 << 20;

    public PageResidence Pages { get; } = new(static page =>
    {
        (page.Handle as Texture2D)?.Dispose();
        NativeHeap.TrimSoon();
    });

    /// <summary>
    /// For textures with mipmaps. The bias keeps slightly shrunk pictures sharp. The filter is anisotropic because the middle of a narrow panel is
    /// squeezed along one axis only; a software renderer would spend most of the frame on that.
    /// </summary>
    public SamplerState Shrinking { get; } = new()
    {
        Filter = fine ? TextureFilter.Anisotropic : TextureFilter.Linear,
        MaxAnisotropy = 4,
        AddressU = TextureAddressMode.Clamp,
        AddressV = TextureAddressMode.Clamp,
        MaxMipLevel = SmallestLevel,
        MipMapLevelOfDetailBias = -.6f,
    };

    public SamplerState SamplerOf(Texture texture) => texture.Shrinks ? Shrinking : SamplerState.LinearClamp;

    public Texture2D Of(Texture texture)
    {
        if (texture.Handle is not Texture2D { IsDisposed: false } picture || picture.GraphicsDevice != device)
        {
            if (IsCounted(texture) && !Pages.HasRoomFor(texture)) return Of(Texture.White);
            picture = Make(texture);
            texture.Handle = picture;
            if (texture is not (GlyphPage or CameraTexture)) Fill(picture, texture);
        }
        else if (texture is PixelTexture { ChangedRows.End: > 0 } changed) Renew(picture, changed);
        if (IsCounted(texture)) Pages.Drawn(texture);
        return picture;
    }

    public void Preload(Texture texture)
    {
        if (Of(texture) == texture.Handle && IsCounted(texture)) Pages.Keep(texture);
    }

    /// <summary>Null when there is no room for it.</summary>
    public RenderTarget2D? Of(CameraTexture texture) => Of((Texture)texture) as RenderTarget2D;

    /// <summary>The pages of letters have a limit of their own, and white is what stands in for others.</summary>
    static bool IsCounted(Texture texture) => texture is not GlyphPage && texture != Texture.White;

    Texture2D Make(Texture texture) => texture is CameraTexture
        ? new RenderTarget2D(device, texture.Width, texture.Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents)
        : new Texture2D(device, texture.Width, texture.Height, texture.Shrinks, SurfaceFormat.Color);

    void Fill(Texture2D picture, Texture texture)
    {
        var (width, height) = (picture.Width, picture.Height);
        var pixels = ArrayPool<byte>.Shared.Rent(Math.Max(Room, width * height * 4));
        if (texture.ReadPixels(pixels)) Send(picture, pixels, width, height);
        ArrayPool<byte>.Shared.Return(pixels);
    }

    static void Renew(Texture2D picture, PixelTexture texture)
    {
        var (first, end) = texture.ChangedRows;
        var row = texture.Width * 4;
        picture.SetData(0, new(0, first, texture.Width, end - first), texture.Pixels, first * row, (end - first) * row);
        texture.ChangedRows = default;
    }

    static void Send(Texture2D picture, byte[] pixels, int width, int height)
    {
        picture.SetData(0, null, pixels, 0, width * height * 4);
        for (var level = 1; level < picture.LevelCount && level <= SmallestLevel; level++)
        {
            Smaller.Halve(pixels, width, height);
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            picture.SetData(level, null, pixels, 0, width * height * 4);
        }
    }
}
