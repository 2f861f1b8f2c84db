using System.Runtime.CompilerServices;
using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Engine.Desktop;

/// <summary>Draws the cameras' quads on the GPU: one upload for each camera, one draw call for each run of a texture.</summary>
sealed class QuadRenderer : IPictureOutput, IDisposable
{
    /// <summary>
    /// A camera that sees more isn't drawn. It is many times what the fullest screen has, but the templates of a joined server may ask for any number.
    /// </summary>
    const int MostVertices = 1 << 20;

    static readonly VertexDeclaration Layout = new(
        new VertexElement(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new VertexElement(8, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(16, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(20, VertexElementFormat.Color, VertexElementUsage.Color, 1));

    readonly GraphicsDevice device;
    readonly QuadEffect effect;
    DynamicVertexBuffer vertices;
    IndexBuffer indices;
    bool failed;

    public QuadRenderer(GraphicsDevice device, GpuTextures textures)
    {
        (this.device, Textures) = (device, textures);
        effect = new(device);
        Grow(4096);
    }

    public GpuTextures Textures { get; }

    /// <summary>Render target that replaces the window while a picture is taken: the window may be smaller than asked for, or hidden.</summary>
    public RenderTarget2D? Screen { get; set; }

    /// <summary>The window can't be seen: frames run, but nothing is drawn.</summary>
    public bool Hidden { get; set; }

    /// <summary>Whether this frame has drawn anything.</summary>
    public bool Drew { get; private set; }

    public void BeginFrame()
    {
        Drew = false;
        if (Hidden) return;
        device.SetRenderTarget(Screen);
        device.Clear(Microsoft.Xna.Framework.Color.Black);
    }

    public void EndFrame()
    {
        device.SetRenderTarget(null);
        if (Drew) Textures.Pages.EndFrame();
    }

    public void BeginScene()
    {
        Textures.Pages.BeginScene();
        NativeHeap.Trim();
    }

    public void Preload(Texture texture) => Textures.Preload(texture);

    /// <summary>An error of the graphics device is logged once and doesn't stop the game.</summary>
    public void Draw(Camera camera, QuadBuffer quads)
    {
        try
        {
            Send(camera, quads);
            failed = false;
        }
        catch (Exception e)
        {
            if (!failed) Log.Warning($"The graphics device doesn't draw: {e.Message}");
            failed = true;
        }
    }

    void Send(Camera camera, QuadBuffer quads)
    {
        var target = camera.Target is { } film ? Textures.Of(film) : Screen;
        if (target is null && camera.Target is not null) return;
        device.SetRenderTarget(target);
        if (camera.ClearColor is { } clear) device.Clear(ToLibrary(clear));
        Drew |= camera.ClearColor is not null || !quads.Vertices.IsEmpty;
        if (quads.Vertices.Length is 0 or > MostVertices) return;

        var segment = quads.Segment;
        if (segment.Count > vertices.VertexCount) Grow(segment.Count * 3 / 2);
        vertices.SetData(segment.Array, segment.Offset, segment.Count, SetDataOptions.Discard);
        device.SetVertexBuffer(vertices);
        device.Indices = indices;
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        effect.CurrentTechnique.Passes[0].Apply();

        var runs = quads.Runs;
        for (var i = 0; i < runs.Length; i++)
        {
            var first = runs[i].FirstVertex / 4;
            var end = (i + 1 < runs.Length ? runs[i + 1].FirstVertex : segment.Count) / 4;
            device.Textures[0] = Textures.Of(runs[i].Texture);
            device.SamplerStates[0] = Textures.SamplerOf(runs[i].Texture);
            device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, first * 6, (end - first) * 2);
        }
    }

    public void Dispose()
    {
        vertices.Dispose();
        indices.Dispose();
        effect.Dispose();
    }

    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(vertices), nameof(indices))]
    void Grow(int vertexCount)
    {
        var quadCount = (vertexCount + 3) / 4;
        vertices?.Dispose();
        indices?.Dispose();
        vertices = new(device, Layout, quadCount * 4, BufferUsage.WriteOnly);
        indices = new(device, IndexElementSize.ThirtyTwoBits, quadCount * 6, BufferUsage.WriteOnly);
        var corners = new int[quadCount * 6];
        for (var i = 0; i < corners.Length; i++) corners[i] = i / 6 * 4 + (i % 6) switch { 0 or 3 => 0, 1 => 1, 2 or 4 => 2, _ => 3 };
        indices.SetData(corners);
    }

    static Microsoft.Xna.Framework.Color ToLibrary(Color color)
    {
        var bytes = color.Premultiplied();
        return Unsafe.BitCast<uint, Microsoft.Xna.Framework.Color>(bytes);
    }
}
