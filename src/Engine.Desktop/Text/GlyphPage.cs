using System.Numerics;

namespace Keepfall.Engine.Desktop;

/// <summary>The atlas texture of the glyphs, with a white spot in its upper left corner.</summary>
sealed class GlyphPage : Texture
{
    public const int Size = 2048, Spot = 4;

    public override string Name => "glyphs";

    public override int Width => Size;

    public override int Height => Size;

    public override Vector2? WhiteSpot => new(Spot / 2f / Size);
}
