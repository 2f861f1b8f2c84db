using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Engine.Desktop;

/// <summary>The window in which the world runs, 60 frames a second. Taking a picture, it runs as fast as it can on a clock of its own.</summary>
public sealed class DesktopWindow : Game
{
    const double Step = 1 / 60.0;

    /// <summary>What drivers call themselves that draw without a graphics card.</summary>
    static readonly string[] ProcessorsAsCards = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic"];

    /// <summary>Of the size that the picture has in a scene.</summary>
    const float SplashSize = 2 / 3f;

    static readonly Color SplashColor = Color.Parse("#282D6A");

    readonly GraphicsDeviceManager graphics;
    readonly Action start;
    readonly Shot? shot;
    readonly Cursor cursor = new();
    GlyphAtlas? glyphs;
    int steps;
    double time;

    /// <param name="start">Builds the first scene; called once everything is there to show it.</param>
    public DesktopWindow(string title, int width, int height, Action start, Shot? shot = null)
    {
        if (shot is null && Sdl.VideoDriver is "offscreen" or "dummy" or null)
            throw new NoDisplayException("There is no screen to open the window on: start the game from a desktop, or save a picture with --shot FILE.");
        (this.start, this.shot) = (start, shot);
        graphics = new(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = width,
            PreferredBackBufferHeight = height,
            PreferredDepthStencilFormat = DepthFormat.None,
            HardwareModeSwitch = false,
            SynchronizeWithVerticalRetrace = shot is null,
        };
        Window.Title = title;
        Window.AllowUserResizing = true;
        IsMouseVisible = true;
        IsFixedTimeStep = shot is null;
        TargetElapsedTime = TimeSpan.FromSeconds(Step);
    }

    /// <summary>Gives the picture that stands in the middle until there is a first scene.</summary>
    public Func<Sprite?>? Splash { get; init; }

    internal QuadRenderer? Renderer { get; private set; }

    /// <summary>All of a frame but showing it.</summary>
    internal void RunFrame(double seconds)
    {
        time += seconds;
        glyphs!.FollowScreen(seconds);
        Renderer!.BeginFrame();
        World.RunFrame(seconds);
        Renderer.EndFrame();
    }

    protected override void Initialize()
    {
        base.Initialize();
        Device.Graphics = GraphicsAdapter.DefaultAdapter.Description ?? "";
        var textures = new GpuTextures(GraphicsDevice, fine: shot is not null || !ProcessorsAsCards.Any(Device.Graphics.Contains));
        Pictures.Output = Renderer = new(GraphicsDevice, textures);
        if (Splash?.Invoke() is { } picture) Show(picture);
        Fonts.Source = glyphs = new(textures);
        if (shot is null) SoundPlayer.Output = new SoundOutput();
        Sdl.SDL_SetWindowMinimumSize(Window.Handle, 480, 320);
        SdlEvents.Listen();
        Clipboard.System = (static () => Sdl.ClipboardText, static text => Sdl.ClipboardText = text);
        Window.ClientSizeChanged += (_, _) => FollowSize();
        FollowSize();
        if (shot is not null)
        {
            Renderer.Screen = new(GraphicsDevice, shot.Width, shot.Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
            Screen.Resize(shot.Width, shot.Height);
        }
        start();
    }

    // The library catches up with several updates when a frame took long: the world then makes one larger step.
    protected override void Update(GameTime gameTime) => steps++;

    protected override void Draw(GameTime gameTime)
    {
        // Of what comes before the picture, nobody sees anything: leaving it undrawn is many times faster.
        if (shot is not null) Pictures.Output = time < shot.After - 3 * Step ? null : Renderer;
        Renderer!.Hidden = shot is null && Sdl.IsHiddenOrMinimised(Window.Handle);
        RunFrame(shot is null ? steps * Step : Step);
        steps = 0;

        if (shot is not null && time >= shot.After - Step / 2)
        {
            Save(shot.File);
            App.Quit();
        }
        cursor.Follow();
        SdlEvents.FollowTextInput();
        if (Keys.WentDown(Key.F11) || Keys.WentDown(Key.Enter) && (Held(Key.LeftAlt) || Held(Key.RightAlt))) ToggleFullScreen();
        if (App.Quitting) Exit();
    }

    // Without anything to show, the last picture stays.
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

    /// <summary>Also true for a key that was pressed and released within the frame.</summary>
    static bool Held(Key key) => Keys.IsDown(key) || Keys.WentDown(key);

    void ToggleFullScreen()
    {
        // The window comes back as large as it is now.
        if (!graphics.IsFullScreen) (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = (Screen.Width, Screen.Height);
        graphics.ToggleFullScreen();
    }

    void Show(Sprite picture)
    {
        var (width, height) = (GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        var size = picture.Size * SplashSize * 2 / new System.Numerics.Vector2((float)width / height, 1) / Screen.Reference.Y;
        var quads = new QuadBuffer();
        quads.Add(picture.Texture, new(-size.X / 2, -size.Y / 2, size.X, size.Y), picture.Uv, uint.MaxValue);
        // The library would show the window only with the first frame.
        if (shot is null) Sdl.Show(Window.Handle, width, height);
        // Some drivers learn of the new size with the first picture.
        for (var i = 0; i < 2; i++)
        {
            Renderer!.BeginFrame();
            Renderer.Draw(new Camera { ClearColor = SplashColor }, quads);
            Renderer.EndFrame();
            GraphicsDevice.Present();
        }
    }

    void FollowSize()
    {
        if (shot is null) Screen.Resize(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
    }

    void Save(string file)
    {
        var picture = Renderer!.Screen!;
        using var to = File.Create(file);
        picture.SaveAsPng(to, picture.Width, picture.Height);
    }
}
