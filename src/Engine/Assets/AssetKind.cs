namespace Keepfall.Engine;

/// <summary>What a bundle can hold. The values stand in the files; <see cref="AssetBundle"/> knows how each is read.</summary>
public enum AssetKind : byte
{
    Sprite,
    Sound,
    Font,
    Rig,
    Data,
    Template,
}
