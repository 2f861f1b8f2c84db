namespace Keepfall.Engine;

/// <summary>A skin of a rig, fully resolved: it needs no fallback to the rig or another skin.</summary>
public sealed class RigSkin
{
    public required string Name { get; init; }

    /// <summary>The rig's bones with this skin's rest pose.</summary>
    public required RigBone[] Bones { get; init; }

    /// <summary>A tint for each slot, which multiplies the animated one.</summary>
    public required Color[] Colors { get; init; }

    /// <summary>A picture for each attachment; null shows nothing.</summary>
    public required RigPart?[] Parts { get; init; }

    public required RigPoint[] Points { get; init; }

    /// <summary>Every animation under the name that code plays: an archer's "attack" is the one with the bow.</summary>
    public required IReadOnlyDictionary<string, RigAnimation> Animations { get; init; }

    public RigPoint? FindPoint(string name) => RigNameSearch.Find(Points, name, static point => point.Name);

    internal static RigSkin Read(AssetReader reader, RigAnimation[] animations) => new()
    {
        Name = reader.ReadString(),
        Bones = reader.ReadArray(RigBone.Read),
        Colors = reader.ReadArray(r => r.ReadColor()),
        Parts = reader.ReadArray(ReadPart),
        Points = reader.ReadArray(RigPoint.Read),
        Animations = reader.ReadArray(r => (r.ReadString(), animations[r.ReadInt16()])).ToDictionary(pair => pair.Item1, pair => pair.Item2),
    };

    static RigPart? ReadPart(AssetReader reader)
    {
        if (!reader.ReadBoolean()) return null;
        var pivot = reader.ReadVector2();
        var sprite = reader.ReadNeighbour<Sprite>();
        return new RigPart(sprite, sprite.Drawn with { X = sprite.Drawn.X - pivot.X, Y = sprite.Drawn.Y - pivot.Y });
    }
}
