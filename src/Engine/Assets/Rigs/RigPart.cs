namespace Keepfall.Engine;

/// <summary>A skin's picture for an attachment.</summary>
/// <param name="Place">Where its pixels lie, from the bone's joint, in the bone's space.</param>
public sealed record RigPart(Sprite Sprite, Area Place);
