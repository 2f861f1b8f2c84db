namespace Keepfall.Game;

/// <summary>
/// Turns a vertical list by pages, with two buttons and a label such as 2/5. The list also scrolls freely, so its owner calls <see cref="Show"/> every frame.
/// </summary>
public sealed class ScrollPages(ScrollView scroll, Button last, Button next, Label number)
{
    const float TurnTime = .3f;

    /// <summary>Distance from an end, in canvas units, at which the list counts as being there.</summary>
    const float EndSlack = 5;

    string[] numbers = ["1/1"];
    float height = 1;

    public int Count => numbers.Length;

    /// <summary>The position of the last page.</summary>
    public float End => (Count - 1) * height;

    UiRect Content => scroll.Content;

    int Current => Math.Clamp((int)MathF.Round(Content.AnchoredPosition.Y / height), 0, Count - 1);

    /// <summary>Makes the content a whole number of pages long, at least one.</summary>
    public void Fit(int items, int perPage, float pageHeight)
    {
        var count = Math.Max(1, (items + perPage - 1) / perPage);
        numbers = [.. Enumerable.Range(1, count).Select(page => $"{page}/{count}")];
        height = pageHeight;
        Halt();
        Content.SizeDelta = Content.SizeDelta with { Y = count * height };
    }

    public void Halt()
    {
        scroll.Stop();
        Content.StopTweens();
    }

    /// <summary>Turns by so many pages; true if that leads to the first or last one.</summary>
    public bool Turn(int by)
    {
        // Quick clicks add up.
        Content.StopTweens(complete: true);
        var page = Math.Clamp(Current + by, 0, Count - 1);
        TurnTo(page);
        return page == 0 || page == Count - 1;
    }

    public void TurnTo(int page)
    {
        Halt();
        Content.Tween(Prop.AnchoredY, page * height, TurnTime);
    }

    public void Show()
    {
        number.Text = numbers[Current];
        last.Interactable = Content.AnchoredPosition.Y > EndSlack;
        next.Interactable = Content.AnchoredPosition.Y < End - EndSlack;
    }
}
