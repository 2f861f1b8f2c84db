namespace Keepfall.Engine;

/// <summary>What a bundle can hold. The numeric values are stored in the files; <see cref="AssetBundle"/> picks the reader.</summary>
public enum AssetKind : byte
{
    Sprite,
    Sound,
    Font,
    Rig,
    Data,
    Template,
}
