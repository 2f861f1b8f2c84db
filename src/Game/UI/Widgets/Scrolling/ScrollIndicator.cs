namespace Keepfall.Game;

/// <summary>Shows which part of a list is in view, while one scrolls.</summary>
public sealed class ScrollIndicator : Component
{
    /// <summary>Seconds of scrolling until it shows, and of rest until it hides.</summary>
    const float Delay = .2f;

    public ScrollView view = null!;
    public UiRect track = null!, handle = null!;

    float scrolling, resting = Delay;

    protected override void OnWake() => view.Moved += _ => resting = 0;

    protected override void OnFrame()
    {
        scrolling = resting < Delay ? scrolling + Time.UnscaledDelta : 0;
        resting += Time.UnscaledDelta;
        var part = view.Object.Rect.Size.Y / MathF.Max(1, view.Content.Size.Y);
        track.Object.Active = scrolling > Delay && part < 1;
        if (!track.Object.Active) return;
        handle.SetSize(handle.Size with { Y = track.Size.Y * part });
        handle.AnchoredPosition = new(0, -(1 - view.VerticalPosition) * track.Size.Y * (1 - part));
    }
}
