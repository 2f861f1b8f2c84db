namespace Keepfall.Engine;

/// <summary>Shows text with tags for colours, sizes, fonts and small pictures; see <see cref="TextTags"/>.</summary>
public class RichText : Label
{
    Sprite[] sprites = [];

    /// <summary>The sprites for tags such as "&lt;sprite=0&gt;", by index.</summary>
    public Sprite[] Sprites
    {
        get => sprites;
        set => Change(ref sprites, value);
    }

    protected internal override Sprite? SpriteOf(int index) => index < sprites.Length ? sprites[index] : null;

    protected override void Read(string from, TextStyle style, StyledText into) => TextTags.Read(from, style, into, this);

    /// <summary>Subclass hook for custom tags; return false to have the tag parsed as usual.</summary>
    /// <param name="rest">The text after the tag.</param>
    protected internal virtual bool ReadTag(ReadOnlySpan<char> tag, ReadOnlySpan<char> rest, ref TextStyle style, StyledText into) => false;
}
