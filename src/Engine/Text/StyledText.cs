using System.Runtime.InteropServices;
using System.Text;

namespace Keepfall.Engine;

/// <summary>Parsed text: characters, each with a style. Clearing keeps the buffers.</summary>
public sealed class StyledText
{
    /// <summary>A character, or a gap of the given width, which may show the sprite of that index in the text's list; -1 for none.</summary>
    public readonly record struct Item(Rune Character, int Style, float Gap = 0, int Sprite = -1);

    /// <summary>Height of inline sprites, as a multiple of the text size.</summary>
    public const float SpriteHeight = 1.1f;

    /// <summary>Stands in for gaps and sprites.</summary>
    static readonly Rune Placeholder = new('\uFFFC');

    readonly List<Item> items = [];
    readonly List<TextStyle> styles = [default];

    public ReadOnlySpan<Item> Items => CollectionsMarshal.AsSpan(items);

    public TextStyle Style(int index) => styles[index];

    /// <summary>Empties the text and sets its base style.</summary>
    public void Clear(in TextStyle style)
    {
        items.Clear();
        styles.Clear();
        styles.Add(style);
    }

    public void Add(ReadOnlySpan<char> text, in TextStyle style)
    {
        var at = IndexOf(style);
        foreach (var character in text.EnumerateRunes()) items.Add(new(character, at));
    }

    public void AddGap(float width, in TextStyle style, int sprite = -1) => items.Add(new(Placeholder, IndexOf(style), width, sprite));

    int IndexOf(in TextStyle style)
    {
        if (styles[^1] != style) styles.Add(style);
        return styles.Count - 1;
    }
}
