namespace Keepfall.Engine;

/// <summary>A place on a bone that shows one picture at a time.</summary>
/// <param name="Attachment">What it shows at rest; -1 for nothing.</param>
public sealed record RigSlot(string Name, int Bone, int Attachment)
{
    internal static RigSlot Read(AssetReader reader) => new(reader.ReadString(), reader.ReadInt16(), reader.ReadInt16());
}
