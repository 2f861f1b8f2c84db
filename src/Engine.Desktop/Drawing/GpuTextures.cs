using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Engine.Desktop;

/// <summary>The engine's textures as the graphics card has them: made when first drawn, renewed when their pixels changed.</summary>
sealed class GpuTextures(GraphicsDevice device)
{
    public Texture2D Of(Texture texture)
    {
        var handle = texture.Handle as Handle;
        if (handle is null || handle.Picture.IsDisposed || handle.Picture.GraphicsDevice != device) texture.Handle = handle = new(Make(texture));
        if (handle.Version != texture.Version)
        {
            handle.Version = texture.Version;
            if (texture.ReadPixels() is { } pixels) handle.Picture.SetData(pixels);
        }
        return handle.Picture;
    }

    public RenderTarget2D Of(CameraTexture texture) => (RenderTarget2D)Of((Texture)texture);

    Texture2D Make(Texture texture) => texture is CameraTexture
        ? new RenderTarget2D(device, texture.Width, texture.Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents)
        : new Texture2D(device, texture.Width, texture.Height);

    sealed class Handle(Texture2D picture)
    {
        public readonly Texture2D Picture = picture;
        public int Version = -1;
    }
}
