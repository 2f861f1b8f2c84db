using System.Numerics;
using System.Text;

namespace Keepfall.Engine;

/// <summary>Base of plain and rich texts: font, alignment, wrapping, overflow, outline and shadow. Layout is redone only after a change.</summary>
public abstract class Label : UiVisual, IPreferredSize
{
    static readonly Rune Dot = new('…');
    static readonly TextLayout Measuring = new();

    StyledText? styled;
    string text = "";
    string font = "";
    float size = 26;
    Align align = Align.Center;
    bool wrap;
    Overflow overflow;
    Color outline = Color.Clear;
    float outlineWidth;
    Color shadow = Color.Clear;
    Vector2 shadowOffset = new(0, -3);
    float lineSpacing = 1.25f;
    int shownCharacters = -1;

    int drawnFonts;
    int drawnDetail = 1;
    bool styledStale = true;
    float measuredWidth = float.NaN;
    Vector2 arrangedRoom = new(float.NaN);
    (int Count, float Dots) cut;
    Vector2 measured;

    protected Label() => Touchable = false;

    public string Text
    {
        get => text;
        set => Change(ref text, value ?? "");
    }

    /// <summary>"title", "body", or empty for the one that suits the size.</summary>
    public string Font
    {
        get => font;
        set => Change(ref font, value);
    }

    /// <summary>The letters' size in canvas units.</summary>
    public float Size
    {
        get => size;
        set => Change(ref size, value);
    }

    public Align Align
    {
        get => align;
        set => Change(ref align, value);
    }

    /// <summary>Breaks lines at the rectangle's width; off, only where the text says so.</summary>
    public bool Wrap
    {
        get => wrap;
        set => Change(ref wrap, value);
    }

    public Overflow Overflow
    {
        get => overflow;
        set => Change(ref overflow, value);
    }

    /// <summary>The outline's colour; clear for none.</summary>
    public Color Outline
    {
        get => outline;
        set => Change(ref outline, value);
    }

    /// <summary>The outline's width on each side; 0 takes what suits the size.</summary>
    public float OutlineWidth
    {
        get => outlineWidth;
        set => Change(ref outlineWidth, value);
    }

    /// <summary>The drop shadow's colour; clear for none.</summary>
    public Color Shadow
    {
        get => shadow;
        set => Change(ref shadow, value);
    }

    public Vector2 ShadowOffset
    {
        get => shadowOffset;
        set => Change(ref shadowOffset, value);
    }

    /// <summary>Line height as a multiple of the font size.</summary>
    public float LineSpacing
    {
        get => lineSpacing;
        set => Change(ref lineSpacing, value);
    }

    /// <summary>How many characters are shown, for text that types itself; -1 shows all.</summary>
    public int ShownCharacters
    {
        get => shownCharacters;
        set
        {
            if (shownCharacters == value) return;
            shownCharacters = value;
            Redraw();
        }
    }

    /// <summary>The text as players read it, without tags and pictures.</summary>
    public string PlainText => string.Concat(Styled.Items.ToArray().Where(item => item.Gap == 0).Select(item => item.Character));

    /// <summary>How many characters the text has without its tags.</summary>
    public int CharacterCount => Styled.Items.Length;

    /// <summary>The width of the longest unwrapped line, and the height at the current width.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            var width = wrap ? Rect.Size.X : 0;
            if (width == measuredWidth) return measured;
            Measuring.Arrange(Styled, lineSpacing: lineSpacing);
            measured = CharacterCount == 0 ? Vector2.Zero : Measuring.Size;
            if (width > 0 && measured.X > width)
            {
                Measuring.Arrange(Styled, width, lineSpacing: lineSpacing);
                measured.Y = Measuring.Size.Y;
            }
            measuredWidth = width;
            return measured;
        }
    }

    /// <summary>The lines as they are shown now.</summary>
    public TextLayout Layout
    {
        get
        {
            _ = Quads;
            return Arranged;
        }
    }

    /// <summary>The caret position before a character, vertically centred on its line, in local space.</summary>
    public Vector2 PlaceOf(int character)
    {
        var line = Layout.LineOf(character);
        var metrics = Fonts.Source.Metrics(Typeface.For(font, size), size * Arranged.Scale);
        return PenOf(Rect.Area, line) + new Vector2(Arranged.PenAt(character), metrics.CapHeight / 2);
    }

    /// <summary>Index of the shown character under a point in local space; -1 beside the text.</summary>
    public int CharacterAt(Vector2 point)
    {
        var lines = Layout.Lines;
        for (var i = 0; i < lines.Length; i++)
        {
            if (point.Y > Corner.Y || point.Y <= Corner.Y - lines[i].Bottom) continue;
            var across = point.X - PenOf(Rect.Area, i).X;
            var character = Math.Min(lines[i].End, cut.Count) - 1;
            if (across < 0 || across >= lines[i].Width) return -1;
            while (character >= lines[i].First && Arranged.Places[character] > across) character--;
            return character >= lines[i].First ? character : -1;
        }
        return -1;
    }

    /// <summary>The area that the lines cover, in local space.</summary>
    public Area TextArea
    {
        get
        {
            var size = Layout.Size;
            return new(Rect.Area.X + (Rect.Area.Width - size.X) * align.Fraction().X, Corner.Y - size.Y, size.X, size.Y);
        }
    }

    /// <summary>The text's upper left corner, in local space.</summary>
    protected Vector2 Corner { get; private set; }

    protected StyledText Styled
    {
        get
        {
            if (styledStale)
            {
                styledStale = false;
                var style = new TextStyle(size, font);
                (styled ??= new()).Clear(style);
                Read(text, style, styled);
            }
            return styled!;
        }
    }

    /// <summary>Turns the text into characters with styles, beginning with <paramref name="style"/>.</summary>
    protected abstract void Read(string from, TextStyle style, StyledText into);

    /// <summary>The sprite for a <c>sprite</c> tag's index.</summary>
    protected internal virtual Sprite? SpriteOf(int index) => null;

    /// <summary>Sets a field that the text layout depends on.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        styledStale = true;
        measuredWidth = arrangedRoom.X = float.NaN;
        Redraw();
    }

    internal void RedrawLetters() => Redraw();

    protected internal override bool OnWholePixels => true;

    protected override bool NeedsRedraw() => base.NeedsRedraw() || drawnFonts != Fonts.Source.Version || drawnDetail != Detail;

    /// <summary>How many times larger than on the plain canvas its letters are made: on an enlarged object they would blur.</summary>
    int Detail
    {
        get
        {
            if (Branch.Plane is not { } canvas) return 1;
            var (own, plain) = (Object.Transform.ToWorld, canvas.ToWorld.M11);
            return own.M11 * own.M11 + own.M12 * own.M12 > 1.7f * plain * plain ? 2 : 1;
        }
    }

    protected override void Build(QuadBuffer quads, Area area)
    {
        // Fading and colouring a text doesn't move its letters.
        if (arrangedRoom != area.Size || drawnFonts != Fonts.Source.Version) (arrangedRoom, cut) = (area.Size, Arrange(area.Size));
        drawnFonts = Fonts.Source.Version;
        drawnDetail = Detail;
        var (count, dots) = cut;
        var room = area.Size - Arranged.Size;
        var place = align.Fraction();
        Corner = new(area.X, area.Y + area.Height - room.Y * place.Y);
        if (shownCharacters >= 0) count = Math.Min(count, shownCharacters);

        var tint = Color;
        if (shadow.A > 0) Draw(quads, area, count, dots, outline.A > 0, shadow * new Color(1, 1, 1, tint.A), shadowOffset, true);
        if (outline.A > 0) Draw(quads, area, count, dots, true, outline * new Color(1, 1, 1, tint.A), default, true);
        Draw(quads, area, count, dots, false, tint, default, false);
    }

    TextLayout Arranged => field ??= new();

    (int Count, float Dots) Arrange(Vector2 room)
    {
        if (overflow == Overflow.Shrink)
        {
            Arranged.Shrink(Styled, room, wrap, lineSpacing);
            return (CharacterCount, -1);
        }
        Arranged.Arrange(Styled, wrap && room.X > 0 ? room.X : float.PositiveInfinity, lineSpacing: lineSpacing);
        if (overflow == Overflow.Show) return (CharacterCount, -1);
        return Arranged.Cut(room, Fonts.Source.Advance(Typeface.For(font, size), size, Dot));
    }

    void Draw(QuadBuffer quads, Area area, int count, float dots, bool grown, Color tint, Vector2 offset, bool fixedColor)
    {
        var items = Styled.Items;
        var line = 0;
        for (var i = 0; i < count; i++)
        {
            while (i >= Arranged.Lines[line].End) line++;
            var item = items[i];
            var style = Styled.Style(item.Style);
            var pen = PenOf(area, line) + offset + new Vector2(Arranged.Places[i], style.Raise * Arranged.Scale);
            if (item.Sprite >= 0 && !fixedColor) DrawSprite(quads, pen, item, style, tint);
            if (item.Gap != 0 || TextLayout.HasNoPicture(item.Character)) continue;
            var color = fixedColor || style.Color is not { } own ? tint : own * new Color(1, 1, 1, tint.A);
            var before = quads.Vertices.Length;
            DrawGlyph(quads, pen, style, item.Character, grown, color);
            if (quads.Vertices.Length == before) continue;
            foreach (var component in Object.Components)
                if (component is LetterEffect { Running: true } effect) effect.Apply(quads, i, !fixedColor);
        }
        if (dots < 0 || count == items.Length) return;
        DrawGlyph(quads, PenOf(area, line) + offset + new Vector2(dots, 0), new(size, font), Dot, grown, tint);
    }

    void DrawGlyph(QuadBuffer quads, Vector2 pen, in TextStyle style, Rune character, bool grown, Color color)
    {
        var letters = style.Size * Arranged.Scale;
        var face = Typeface.For(style.Font, style.Size);
        var growth = Typeface.Growth(Typeface.For(face, character), letters);
        if (grown) growth += outlineWidth > 0 ? outlineWidth : Typeface.Outline(letters);
        var glyph = Fonts.Source.Get(face, letters * drawnDetail, growth * drawnDetail, character);
        if (glyph.Texture is null) return;
        pen = Fonts.Source.Snap(pen);
        var (corner, size) = (glyph.Place.Min / drawnDetail, glyph.Place.Size / drawnDetail);
        quads.Add(glyph.Texture, new(pen.X + corner.X, pen.Y + corner.Y, size.X, size.Y), glyph.Uv, color.Premultiplied());
    }

    void DrawSprite(QuadBuffer quads, Vector2 pen, in StyledText.Item item, in TextStyle style, Color tint)
    {
        if (SpriteOf(item.Sprite) is not { } sprite) return;
        var (width, size) = (item.Gap * Arranged.Scale, style.Size * Arranged.Scale);
        var height = size * StyledText.SpriteHeight;
        // In the middle of the capitals beside it.
        var place = new Area(pen.X, pen.Y + size * .36f - height / 2, width, height);
        new SpritePen(quads, Color.White.WithAlpha(tint.A).Premultiplied(), place).Stretch(sprite);
    }

    /// <summary>The start of a line on its baseline.</summary>
    Vector2 PenOf(Area area, int line)
    {
        var (_, _, width, baseline, _) = Arranged.Lines[line];
        // A line cut off with dots is at most as wide as the rectangle.
        if (overflow == Overflow.Dots) width = MathF.Min(width, area.Width);
        return new(area.X + (area.Width - width) * align.Fraction().X, Corner.Y - baseline);
    }
}
