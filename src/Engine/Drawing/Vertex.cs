using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>A quad's corner in the GPU's layout. The position is local until the camera places it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 position, Vector2 uv, uint color, uint add = 0)
{
    public Vector2 Position = position;

    /// <summary>Fractions of the texture, from its upper left corner.</summary>
    public Vector2 Uv = uv;

    /// <summary>Multiplies the texture; see <see cref="Engine.Color.Premultiplied"/>.</summary>
    public uint Color = color;

    /// <summary>Red, green and blue are added where the texture covers (white flash); the highest byte is how grey it gets.</summary>
    public uint Add = add;
}
