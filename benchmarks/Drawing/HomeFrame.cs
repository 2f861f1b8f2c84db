using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Engine.Desktop;
using Keepfall.Game;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Bench;

/// <summary>
/// A whole frame of the home screen, everything moving, against the library's sprite batch drawing the same quads where they stand.
/// The picture is tiny, so that it is not the filling of pixels that is measured.
/// </summary>
sealed class HomeFrame : IComparison, IPictureOutput
{
    const int Width = 16, Height = 9;

    readonly List<(Texture2D Picture, Vector2 Corner, Rectangle Part, Microsoft.Xna.Framework.Color Color, float Turn, Vector2 Scale)> sprites = [];
    static DesktopWindow? window;
    static SpriteBatch? batch;

    public double Limit => 1.5;

    /// <summary>The sprite batch allocates nothing, and neither may we.</summary>
    public double? BytesLimit => 1;

    public void Ours()
    {
        if (window is null) Open();
        window!.RunFrame(1 / 60.0);
    }

    public void Theirs()
    {
        window!.Renderer!.BeginFrame();
        batch!.Begin(SpriteSortMode.Deferred, BlendState.AlphaBlend, window.Renderer.Textures.Shrinking);
        foreach (var (picture, corner, part, color, turn, scale) in sprites) batch.Draw(picture, corner, part, color, turn, default, scale, SpriteEffects.None, 0);
        batch.End();
        window.Renderer.EndFrame();
    }

    void IPictureOutput.Draw(Camera camera, QuadBuffer quads)
    {
        var runs = quads.Runs;
        for (var i = 0; i < runs.Length; i++)
        {
            var end = i + 1 < runs.Length ? runs[i + 1].FirstVertex : quads.Vertices.Length;
            var picture = window!.Renderer!.Textures.Of(runs[i].Texture);
            for (var corner = runs[i].FirstVertex; corner < end; corner += 4) Keep(picture, quads.Vertices.Slice(corner, 4));
        }
    }

    /// <summary>Only when its turn has come: the screen takes the place of all other scenes.</summary>
    void Open()
    {
        window = new("Keepfall", 1334, 750, Start, hidden: true);
        window.RunOneFrame();
        window.Renderer!.Screen = new(window.GraphicsDevice, Width, Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        batch = new(window.GraphicsDevice);
        for (var i = 0; i < 120; i++) window.RunFrame(1 / 60.0);
        Pictures.Output = this;
        window.RunFrame(1 / 60.0);
        Pictures.Output = window.Renderer;

        static void Start()
        {
            Screen.Resize(Width, Height);
            ProjectContent.Open(_ => { });
            Fonts.Open();
            ZUITool.Create();
            Scenes.Load("mainScene");
        }
    }

    void Keep(Texture2D picture, ReadOnlySpan<Vertex> quad)
    {
        Vector2 corner = ToPixels(quad[1]), right = ToPixels(quad[2]) - corner, down = ToPixels(quad[0]) - corner;
        var uv = quad[1].Uv;
        var size = quad[3].Uv - uv;
        var part = new Rectangle(
            (int)(uv.X * picture.Width), (int)(uv.Y * picture.Height),
            Math.Max(1, (int)(size.X * picture.Width)), Math.Max(1, (int)(size.Y * picture.Height)));
        var color = new Microsoft.Xna.Framework.Color(quad[0].Color);
        sprites.Add((picture, corner, part, color, MathF.Atan2(right.Y, right.X), new(right.Length() / part.Width, down.Length() / part.Height)));
    }

    static Vector2 ToPixels(in Vertex v) => new((v.Position.X + 1) * Width / 2, (1 - v.Position.Y) * Height / 2);
}
