using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Engine.Desktop;
using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Bench;

/// <summary>The one hidden window of a run, drawing into a picture of a given size until it is disposed.</summary>
sealed class BenchWindow : IDisposable
{
    static DesktopWindow? window;
    static IGlyphSource? glyphs;

    readonly uint[] pixel = new uint[1];

    public BenchWindow(int width, int height)
    {
        window ??= DesktopWindow.OpenHidden(finePictures: false);
        Fonts.Source = glyphs ??= Fonts.Source;
        Pictures.Output = Renderer = window.Renderer!;
        Renderer.Screen = new(Device, width, height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        Renderer.Hidden = false;
        Screen.Resize(width, height);
        ProjectContent.Open(static _ => { });
        Fonts.Open();
    }

    public static GraphicsDevice Device => window!.GraphicsDevice;

    public QuadRenderer Renderer { get; }

    public static void RunFrame() => window!.RunFrame(1 / 60.0);

    /// <summary>Reading a pixel waits until the card has drawn all that it was sent. The picture's own method would fetch all of it.</summary>
    public void Finish()
    {
        Device.SetRenderTarget(Renderer.Screen);
        Device.GetBackBufferData(new(0, 0, 1, 1), pixel, 0, 1);
        Device.SetRenderTarget(null);
    }

    public void Dispose()
    {
        Pictures.Output = null;
        Fonts.Source = new MeasuringGlyphs();
        Renderer.Screen?.Dispose();
        Renderer.Screen = null;
    }
}
