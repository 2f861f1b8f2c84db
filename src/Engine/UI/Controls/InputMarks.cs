using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Caret and selection of an input field, drawn over its text.</summary>
sealed class InputMarks(InputField input) : UiVisual
{
    const float BlinkTime = .55f;

    float blinkFrom;
    bool shown;

    Label Label => input.Label;

    /// <summary>The caret index nearest to a point in the label's space.</summary>
    public int IndexAt(Vector2 point)
    {
        var (best, distance) = (0, float.PositiveInfinity);
        for (var i = 0; i <= Label.Text.Length; i++)
        {
            if (i < Label.Text.Length && char.IsLowSurrogate(Label.Text[i])) continue;
            var place = PlaceOf(i);
            // Prefer the nearest line, then the nearest position on it.
            var way = MathF.Abs(place.Y - point.Y) * 1000 + MathF.Abs(place.X - point.X);
            if (way < distance) (best, distance) = (i, way);
        }
        return best;
    }

    /// <summary>Call after the caret moved: shows it at once and scrolls the line to keep it in view.</summary>
    public void Follow()
    {
        blinkFrom = Time.UnscaledNow;
        Redraw();
        if (input.Lines || Label.Object.Parent?.Transform is not UiRect view) return;
        var rect = Label.Rect;
        var caret = PlaceOf(input.ShownCaret).X + rect.LocalPosition.X;
        var (left, right) = (view.Area.X + 2, view.Area.X + view.Area.Width - 4);
        var move = caret > right ? right - caret : caret < left ? left - caret : 0;
        var x = input.Focused ? MathF.Min(0, rect.AnchoredPosition.X + move) : 0;
        rect.AnchoredPosition = rect.AnchoredPosition with { X = x };
    }

    protected override void OnWake() => Touchable = false;

    protected override bool NeedsRedraw() => base.NeedsRedraw() || shown != Blinks;

    protected override void Build(QuadBuffer quads, Area area)
    {
        shown = Blinks;
        if (!input.Focused) return;
        var height = Label.Size * 1.15f;
        var (start, end) = (input.ShownSelection.Start.Value, input.ShownSelection.End.Value);
        for (var i = start; i < end; i++)
        {
            var (from, to) = (PlaceOf(i), PlaceOf(i + 1));
            if (to.Y == from.Y) Add(quads, from, to.X - from.X, height, new Color(.18f, .58f, .92f, .35f));
        }
        if (shown) Add(quads, PlaceOf(input.ShownCaret), 2.5f, height, Label.Color);
    }

    bool Blinks => input.Focused && (Time.UnscaledNow - blinkFrom) % (BlinkTime * 2) < BlinkTime;

    /// <summary>The label indexes by rune, the string by UTF-16 unit.</summary>
    Vector2 PlaceOf(int index)
    {
        var halves = 0;
        foreach (var c in Label.Text.AsSpan(0, index))
            if (char.IsLowSurrogate(c)) halves++;
        return Label.PlaceOf(index - halves);
    }

    void Add(QuadBuffer quads, Vector2 middle, float width, float height, Color color) =>
        quads.Add(Texture.White, new(middle.X, middle.Y - height / 2, width, height), default, color.Premultiplied());
}
