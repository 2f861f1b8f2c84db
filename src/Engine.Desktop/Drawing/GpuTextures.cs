using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Engine.Desktop;

/// <summary>The engine's textures as the graphics card has them: made when first drawn, renewed when their pixels changed, and released when no longer used.</summary>
sealed class GpuTextures(GraphicsDevice device, bool fine)
{
    /// <summary>At a quarter of their size, neighbours on a page begin to run into each other.</summary>
    const int SmallestLevel = 2;

    /// <summary>The buffer of all uploads, as large as the largest so far.</summary>
    byte[] pixels = [];

    public PageResidence Pages { get; } = new(static page => (page.Handle as Handle)?.Picture.Dispose());

    /// <summary>
    /// How pictures are read. A little bias keeps those sharp that are only slightly smaller than drawn. Each axis counts for itself:
    /// the middle of a narrow panel is squeezed in one alone. That costs a graphics card nothing, but a processor that draws in its place most of the frame.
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
        var handle = texture.Handle as Handle;
        if (handle is null || handle.Picture.IsDisposed || handle.Picture.GraphicsDevice != device) texture.Handle = handle = new(Make(texture));
        if (handle.Version != texture.Version)
        {
            handle.Version = texture.Version;
            if (texture is not (GlyphPage or CameraTexture)) Fill(handle.Picture, texture);
        }
        if (texture is AtlasPage) Pages.Drawn(texture);
        return handle.Picture;
    }

    public void Preload(Texture texture)
    {
        Of(texture);
        if (texture is AtlasPage) Pages.Keep(texture);
    }

    public RenderTarget2D Of(CameraTexture texture) => (RenderTarget2D)Of((Texture)texture);

    Texture2D Make(Texture texture) => texture is CameraTexture
        ? new RenderTarget2D(device, texture.Width, texture.Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents)
        : new Texture2D(device, texture.Width, texture.Height, texture.Shrinks, SurfaceFormat.Color);

    void Fill(Texture2D picture, Texture texture)
    {
        var (width, height) = (picture.Width, picture.Height);
        if (pixels.Length < width * height * 4) pixels = GC.AllocateUninitializedArray<byte>(width * height * 4);
        if (!texture.ReadPixels(pixels)) return;
        picture.SetData(0, null, pixels, 0, width * height * 4);
        for (var level = 1; level < picture.LevelCount && level <= SmallestLevel; level++)
        {
            Smaller.Halve(pixels, width, height);
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            picture.SetData(level, null, pixels, 0, width * height * 4);
        }
    }

    sealed class Handle(Texture2D picture)
    {
        public readonly Texture2D Picture = picture;
        public int Version = -1;
    }
}
