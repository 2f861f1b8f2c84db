namespace Keepfall.Engine;

/// <summary>How an animation changes a slot.</summary>
/// <param name="Color">Red, green, blue and alpha, which multiply.</param>
/// <param name="Attachment">What it shows; -1 for nothing.</param>
/// <param name="Order">The slot that it is drawn just above; -1 for its own place.</param>
public sealed record RigSlotKeys(int Slot, RigCurve? Color, RigSteps? Attachment, RigSteps? Order)
{
    internal static RigSlotKeys Read(AssetReader reader) => new(reader.ReadInt16(), RigCurve.Read(reader), RigSteps.Read(reader), RigSteps.Read(reader));
}
