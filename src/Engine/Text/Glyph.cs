namespace Keepfall.Engine;

/// <summary>
/// One character's picture. <paramref name="Place"/> counts from the pen on the baseline, y up, in the units of the text's size.
/// Blanks have no texture, and without a window nothing has one.
/// </summary>
public readonly record struct Glyph(Texture? Texture, Area Uv, Area Place);
