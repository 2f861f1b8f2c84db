/*
 * Captures the quads of one frame and replays them through a SpriteBatch. Record puts this object
 * in the renderer's place as the picture output, so the frame's quads arrive in the interface's
 * Draw, where Keep turns each into sprite arguments. The public Draw then replays that list as
 * often as it is called, and draws no sprites before the first Record.
 */
using Keepfall.Engine;
using Keepfall.Engine.Desktop;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Bench;

/// <summary>The library's sprite batch, drawing the quads of one of our frames where they stand.</summary>
sealed class BareBatch(QuadRenderer renderer) : IPictureOutput, IDisposable
{
    /// <summary>The picture is tiny, so that it is not the filling of pixels that is measured.</summary>
    public const int Width = 16, Height = 9;

    readonly List<(Texture2D Picture, Vector2 Corner, Rectangle Part, Microsoft.Xna.Framework.Color Color, float Turn, Vector2 Scale)> sprites = [];
    readonly SpriteBatch batch = new(BenchWindow.Device);

    /// <summary>Runs a frame of the world and keeps its quads.</summary>
    public void Record()
    {
        sprites.Clear();
        Pictures.Output = this;
        BenchWindow.RunFrame();
        // Hands the output back, so that later frames are drawn by the renderer and not added to
        // the list.
        Pictures.Output = renderer;
    }

    public void Draw()
    {
        renderer.BeginFrame();
        batch.Begin(SpriteSortMode.Deferred, BlendState.AlphaBlend, renderer.Textures.Shrinking);
        foreach (var (picture, corner, part, color, turn, scale) in sprites)
            batch.Draw(picture, corner, part, color, turn, default, scale, SpriteEffects.None, 0);
        batch.End();
        renderer.EndFrame();
    }

    public void Dispose() => batch.Dispose();

    void IPictureOutput.Draw(Camera camera, QuadBuffer quads)
    {
        var runs = quads.Runs;
        for (var i = 0; i < runs.Length; i++)
        {
            // A run stores only where it starts, so it ends where the next begins, and the last
            // one at the end of the vertices.
            var end = i + 1 < runs.Length ? runs[i + 1].FirstVertex : quads.Vertices.Length;
            var picture = renderer.Textures.Of(runs[i].Texture);
            // Four vertices make a quad.
            for (var corner = runs[i].FirstVertex; corner < end; corner += 4) Keep(picture, quads.Vertices.Slice(corner, 4));
        }
    }

    void Keep(Texture2D picture, ReadOnlySpan<Vertex> quad)
    {
        // Vertex 1 is the corner that the sprite hangs on, 2 lies along its width and 0 along its
        // height. The two edges give the turn and the scale.
        Vector2 corner = ToPixels(quad[1]), right = ToPixels(quad[2]) - corner, down = ToPixels(quad[0]) - corner;
        var uv = quad[1].Uv;
        var size = quad[3].Uv - uv;
        // Texture coordinates run from 0 to 1, a Rectangle takes whole pixels. At least one pixel
        // each way also keeps the scale below from dividing by zero.
        var part = new Rectangle(
            (int)(uv.X * picture.Width), (int)(uv.Y * picture.Height),
            Math.Max(1, (int)(size.X * picture.Width)), Math.Max(1, (int)(size.Y * picture.Height)));
        var color = new Microsoft.Xna.Framework.Color(quad[0].Color);
        sprites.Add((picture, corner, part, color, MathF.Atan2(right.Y, right.X), new(right.Length() / part.Width, down.Length() / part.Height)));
    }

    /// <summary>
    /// From -1..1 with y up to pixels with y down: (-1, 1) becomes (0, 0), and (1, -1) becomes (16,
    /// 9).
    /// </summary>
    static Vector2 ToPixels(in Vertex v) => new((v.Position.X + 1) * Width / 2, (1 - v.Position.Y) * Height / 2);
}
