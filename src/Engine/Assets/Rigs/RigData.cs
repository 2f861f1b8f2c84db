namespace Keepfall.Engine;

/// <summary>
/// A skeletal character: bones, slots, skins and animations, which refer to each other by index. The origin is the ground between the feet, x right,
/// y up, degrees counterclockwise; 100 units are about half a hero.
/// </summary>
public sealed class RigData : IAsset
{
    public required string Name { get; init; }

    /// <summary>Parents stand before their children.</summary>
    public required RigBone[] Bones { get; init; }

    /// <summary>Back to front.</summary>
    public required RigSlot[] Slots { get; init; }

    /// <summary>Names of what a slot can show; a skin has the picture for each.</summary>
    public required string[] Attachments { get; init; }

    public required RigSkin[] Skins { get; init; }
    public required RigAnimation[] Animations { get; init; }

    /// <summary>Values for the fields of the view that shows the rig, such as which animation it moves with.</summary>
    public required IReadOnlyDictionary<string, string> View { get; init; }

    /// <summary>Channels that never leave the rest pose have been removed from its animations.</summary>
    public bool Tailored { get; set; }

    public int FindBone(string name) => RigNameSearch.IndexOf(Bones, name, static bone => bone.Name);
    public int FindAttachment(string name) => Array.IndexOf(Attachments, name);
    public RigSkin? FindSkin(string name) => RigNameSearch.Find(Skins, name, static skin => skin.Name);

    internal static RigData Read(AssetReader reader)
    {
        var animations = reader.ReadArray(RigAnimation.Read);
        return new()
        {
            Name = reader.Name,
            Animations = animations,
            Bones = reader.ReadArray(RigBone.Read),
            Slots = reader.ReadArray(RigSlot.Read),
            Attachments = reader.ReadArray(r => r.ReadString()),
            Skins = reader.ReadArray(r => RigSkin.Read(r, animations)),
            View = reader.ReadArray(r => (r.ReadString(), r.ReadString())).ToDictionary(pair => pair.Item1, pair => pair.Item2),
        };
    }
}
