namespace Keepfall.Engine;

/// <summary>An animation of a rig. Channels without keys keep the pose of lower tracks.</summary>
/// <param name="Loop">Made to be looped; the caller of <see cref="Skeleton.Play"/> decides.</param>
public sealed record RigAnimation(string Name, float Duration, bool Loop, RigEvent[] Events, RigBoneKeys[] Bones, RigSlotKeys[] Slots)
{
    public RigBoneKeys[] Bones { get; set; } = Bones;

    public RigSlotKeys[] Slots { get; set; } = Slots;

    internal static RigAnimation Read(AssetReader reader) => new(
        reader.ReadString(), reader.ReadSingle(), reader.ReadBoolean(),
        reader.ReadArray(r => new RigEvent(r.ReadSingle(), r.ReadString())), reader.ReadArray(RigBoneKeys.Read), reader.ReadArray(RigSlotKeys.Read));
}
