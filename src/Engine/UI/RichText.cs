using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Shows text with tags for colours, sizes, fonts and small pictures; see <see cref="TextTags"/>.</summary>
public class RichText : Label
{
    Sprite[] sprites = [];

    /// <summary>The pictures that the text calls by number, such as "&lt;sprite=0&gt;".</summary>
    public Sprite[] Sprites
    {
        get => sprites;
        set => Change(ref sprites, value);
    }

    protected override Sprite? SpriteOf(int index) => index < sprites.Length ? sprites[index] : null;

    protected override void Read(string from, TextStyle style, StyledText into) => TextTags.Read(from, style, into, SpriteShape);

    Vector2 SpriteShape(int index) => SpriteOf(index)?.Size ?? Vector2.Zero;
}
