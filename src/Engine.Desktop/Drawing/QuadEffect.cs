using System.Text;
using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Engine.Desktop;

/// <summary>
/// The shaders that draw quads. The library takes shaders only as the file its own compiler writes, which needs tools that not
/// every machine has; but on OpenGL that file holds plain GLSL, so it is written here.
/// </summary>
sealed class QuadEffect(GraphicsDevice device) : Effect(device, Pack())
{
    const int Signature = 'M' | 'G' << 8 | 'F' << 16 | 'X' << 24;
    const byte Version = 10, OpenGL = 0;

    static readonly (string Name, VertexElementUsage Usage, byte Index)[] Attributes =
    [
        ("corner", VertexElementUsage.Position, 0),
        ("uv", VertexElementUsage.TextureCoordinate, 0),
        ("color", VertexElementUsage.Color, 0),
        ("add", VertexElementUsage.Color, 1),
    ];

    static byte[] Pack()
    {
        var bytes = new MemoryStream();
        var to = new BinaryWriter(bytes);
        to.Write(Signature);
        to.Write(Version);
        to.Write(OpenGL);
        to.Write(1); // Key of the effect; ours is the only one.

        to.Write(0); // Constant buffers
        to.Write(2); // Shaders
        WriteShader(to, isVertex: true, "quad.vert", Attributes);
        WriteShader(to, isVertex: false, "quad.frag", []);
        to.Write(0); // Parameters

        to.Write(1); // Techniques
        to.Write("Quads");
        to.Write(0); // Annotations
        to.Write(1); // Passes
        to.Write("Quads");
        to.Write(0); // Annotations
        to.Write(0); // Vertex shader
        to.Write(1); // Pixel shader
        to.Write(false); // Blend,
        to.Write(false); // depth
        to.Write(false); // and rasterizer states are the renderer's.
        to.Write(Signature);
        return bytes.ToArray();
    }

    static void WriteShader(BinaryWriter to, bool isVertex, string file, (string Name, VertexElementUsage Usage, byte Index)[] attributes)
    {
        using var source = new StreamReader(typeof(QuadEffect).Assembly.GetManifestResourceStream(file)!);
        var code = Encoding.ASCII.GetBytes(source.ReadToEnd());
        to.Write(isVertex);
        to.Write(code.Length);
        to.Write(code);
        to.Write((byte)0); // Samplers: undeclared, the only one reads the first texture.
        to.Write((byte)0); // Constant buffers
        to.Write((byte)attributes.Length);
        foreach (var (name, usage, index) in attributes)
        {
            to.Write(name);
            to.Write((byte)usage);
            to.Write(index);
            to.Write((short)0); // Location: looked up when the shaders are linked.
        }
    }
}
