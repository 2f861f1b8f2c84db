namespace Keepfall.Engine;

/// <summary>How an animation moves a bone, relative to its rest: move (x, y) and rotate (degrees) add, scale (x, y) multiplies.</summary>
public sealed record RigBoneKeys(int Bone, RigCurve? Move, RigCurve? Rotate, RigCurve? Scale)
{
    internal static RigBoneKeys Read(AssetReader reader) => new(reader.ReadInt16(), RigCurve.Read(reader), RigCurve.Read(reader), RigCurve.Read(reader));
}
