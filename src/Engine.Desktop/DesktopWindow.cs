using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Engine.Desktop;

/// <summary>The window in which the world runs. A hidden one runs no frames and only takes pictures.</summary>
public sealed class DesktopWindow : Game
{
    /// <summary>Parts of the names of drivers that render on the CPU.</summary>
    static readonly string[] SoftwareDrivers = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic"];

    /// <summary>Scale of the splash picture, relative to its size in a scene.</summary>
    const float SplashSize = 2 / 3f;

    static readonly Color SplashColor = Color.Parse("#282D6A");

    readonly GraphicsDeviceManager graphics;
    readonly Action start;
    readonly bool hidden;
    readonly Cursor cursor = new();
    GlyphAtlas? glyphs;
    int steps;
    double step;

    /// <param name="size">In pixels. Null opens the usual size, or what the screen has room for.</param>
    /// <param name="start">Builds the first scene; called once graphics, sound and input are ready.</param>
    public DesktopWindow(string title, (int Width, int Height)? size, Action start, bool hidden = false)
    {
        if (!hidden && Sdl.VideoDriver is "offscreen" or "dummy" or null)
            throw new NoDisplayException("There is no screen to open the window on: start the game from a desktop, or save a picture with --shot FILE.");
        NativeHeap.Configure();
        var (width, height) = size ?? (hidden ? (Screen.Width, Screen.Height) : Sdl.Fitting(Screen.Reference));
        this.start = start;
        this.hidden = hidden;
        graphics = new(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = width,
            PreferredBackBufferHeight = height,
            PreferredDepthStencilFormat = DepthFormat.None,
            HardwareModeSwitch = false,
            SynchronizeWithVerticalRetrace = !hidden,
        };
        Window.Title = title;
        Window.AllowUserResizing = true;
        IsMouseVisible = true;
        IsFixedTimeStep = !hidden;
        FollowFrameRate();
    }

    /// <summary>Loads the picture that is shown until the first scene is ready.</summary>
    public Func<Sprite?>? Splash { get; init; }

    /// <summary>Called between two frames.</summary>
    public Action? AfterFrame { get; init; }

    /// <summary>Uses the better texture filter even with a software driver, where it is slow.</summary>
    public bool FinePictures { get; init; }

    internal QuadRenderer? Renderer { get; private set; }

    /// <summary>Opens a window that never shows, for pictures of a world that runs headless. It needs no display.</summary>
    public static DesktopWindow OpenHidden(bool finePictures = true)
    {
        var window = new DesktopWindow("", size: null, static () => Pictures.Output = null, hidden: true) { FinePictures = finePictures };
        window.RunOneFrame();
        return window;
    }

    /// <summary>Saves the world as it stands as a PNG file. No time passes.</summary>
    public void SavePicture(string file)
    {
        using var picture = DrawPicture();
        Files.WriteWhole(file, to => picture.SaveAsPng(to, picture.Width, picture.Height));
    }

    /// <summary>The world as it stands, in the screen's size: RGBA bytes, top row first. No time passes.</summary>
    public byte[] TakePicture()
    {
        using var picture = DrawPicture();
        var pixels = new byte[4 * picture.Width * picture.Height];
        picture.GetData(pixels);
        return pixels;
    }

    RenderTarget2D DrawPicture()
    {
        var picture = new RenderTarget2D(
            GraphicsDevice, Screen.Width, Screen.Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        var output = Pictures.Output;
        Pictures.Output = Renderer;
        Renderer!.Screen = picture;
        Renderer.Hidden = false;
        glyphs!.FollowScreen(0);
        // The first pass may fill the glyph page and begin a new one.
        for (var pass = 0; pass < 2; pass++)
        {
            Renderer.BeginFrame();
            Pictures.Draw();
            Renderer.EndFrame();
        }
        Renderer.Screen = null;
        Pictures.Output = output;
        return picture;
    }

    /// <summary>Runs and draws a frame without presenting it.</summary>
    internal void RunFrame(double seconds)
    {
        glyphs!.FollowScreen(seconds);
        Renderer!.BeginFrame();
        World.RunFrame(seconds);
        Renderer.EndFrame();
    }

    protected override void Initialize()
    {
        base.Initialize();
        Device.Graphics = GraphicsAdapter.DefaultAdapter.Description ?? "";
        var textures = new GpuTextures(GraphicsDevice, fine: FinePictures || !SoftwareDrivers.Any(Device.Graphics.Contains));
        Pictures.Output = Renderer = new(GraphicsDevice, textures);
        if (Splash?.Invoke() is { } picture) Show(picture);
        Fonts.Source = glyphs = new(textures);
        if (!hidden) SoundPlayer.Output = new SoundOutput();
        Sdl.SDL_SetWindowMinimumSize(Window.Handle, 480, 320);
        SdlEvents.Listen();
        Clipboard.System = (static () => Sdl.ClipboardText, static text => Sdl.ClipboardText = text);
        Window.ClientSizeChanged += (_, _) => FollowSize();
        FollowSize();
        start();
    }

    // After a slow frame the library calls this several times before the next draw. The world then makes one larger step.
    protected override void Update(GameTime gameTime) => steps++;

    protected override void Draw(GameTime gameTime)
    {
        if (hidden) return;
        Renderer!.Hidden = Sdl.IsHiddenOrMinimised(Window.Handle);
        RunFrame(steps * step);
        steps = 0;
        FollowFrameRate();
        cursor.Follow();
        SdlEvents.FollowTextInput();
        if (SdlEvents.WantsOtherScreen) ToggleFullScreen();
        SdlEvents.WantsOtherScreen = false;
        AfterFrame?.Invoke();
        if (App.Quitting) Exit();
    }

    // An empty frame isn't presented, so the last picture stays on the screen.
    protected override void EndDraw()
    {
        if (Renderer!.Drew) base.EndDraw();
    }

    protected override void OnActivated(object sender, EventArgs args) => App.SetFocus(true);

    protected override void OnDeactivated(object sender, EventArgs args) => App.SetFocus(false);

    protected override void OnExiting(object sender, ExitingEventArgs args) => App.Quit();

    protected override void Dispose(bool disposing)
    {
        if (disposing && Renderer is not null)
        {
            SdlEvents.StopListening();
            Renderer.Screen?.Dispose();
            Pictures.Output = null;
            Fonts.Source = new MeasuringGlyphs();
            SoundPlayer.Output = null;
            Renderer.Dispose();
        }
        base.Dispose(disposing);
    }

    void ToggleFullScreen()
    {
        // Remember the current size for the way back.
        if (!graphics.IsFullScreen) (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = (Screen.Width, Screen.Height);
        graphics.ToggleFullScreen();
    }

    void Show(Sprite picture)
    {
        var (width, height) = (GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        var size = picture.Size * SplashSize * 2 / new System.Numerics.Vector2((float)width / height, 1) / Screen.Reference.Y;
        var quads = new QuadBuffer();
        quads.Add(picture.Texture, new(-size.X / 2, -size.Y / 2, size.X, size.Y), picture.Uv, uint.MaxValue);
        // By itself the library shows the window only with the first frame.
        if (!hidden) Sdl.Show(Window.Handle, width, height);
        // Some drivers take over the new size only with the first picture.
        for (var i = 0; i < 2; i++)
        {
            Renderer!.BeginFrame();
            Renderer.Draw(new Camera { ClearColor = SplashColor }, quads);
            Renderer.EndFrame();
            GraphicsDevice.Present();
        }
    }

    void FollowFrameRate()
    {
        step = 1.0 / App.TargetFrameRate;
        TargetElapsedTime = TimeSpan.FromSeconds(step);
    }

    void FollowSize()
    {
        if (!hidden) Screen.Resize(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
    }
}
