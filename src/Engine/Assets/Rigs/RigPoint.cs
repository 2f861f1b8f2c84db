using System.Numerics;

namespace Keepfall.Engine;

/// <summary>A named spot that moves with a bone: where attacks start, effects sit.</summary>
/// <param name="Offset">From the bone's joint, in the bone's space.</param>
public sealed record RigPoint(string Name, int Bone, Vector2 Offset)
{
    internal static RigPoint Read(AssetReader reader) => new(reader.ReadString(), reader.ReadInt16(), reader.ReadVector2());
}
