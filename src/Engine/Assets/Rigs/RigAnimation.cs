namespace Keepfall.Engine;

/// <summary>A movement. Channels without keys leave what lies below as it is.</summary>
/// <param name="Loop">A hint for those who play it.</param>
public sealed record RigAnimation(string Name, float Duration, bool Loop, RigEvent[] Events, RigBoneKeys[] Bones, RigSlotKeys[] Slots)
{
    public RigBoneKeys[] Bones { get; set; } = Bones;

    public RigSlotKeys[] Slots { get; set; } = Slots;

    internal static RigAnimation Read(AssetReader reader) => new(
        reader.ReadString(), reader.ReadSingle(), reader.ReadBoolean(),
        reader.ReadArray(r => new RigEvent(r.ReadSingle(), r.ReadString())), reader.ReadArray(RigBoneKeys.Read), reader.ReadArray(RigSlotKeys.Read));
}
