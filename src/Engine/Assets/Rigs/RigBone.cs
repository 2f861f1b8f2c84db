using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A bone in its rest pose.</summary>
/// <param name="Parent">Its place among the bones; -1 for the root.</param>
/// <param name="Joint">From the parent's joint, before the parent's turn and scale.</param>
/// <param name="Rotate">Degrees.</param>
/// <param name="Length">Along its y, for tools that draw it.</param>
public sealed record RigBone(string Name, int Parent, Vector2 Joint, float Rotate, Vector2 Scale, float Length)
{
    internal static RigBone Read(AssetReader reader) =>
        new(reader.ReadString(), reader.ReadInt16(), reader.ReadVector2(), reader.ReadSingle(), reader.ReadVector2(), reader.ReadSingle());
}
