/*
 * Shows a reading as a row of the inspector; the click handler looks up the current reading, so a
 * reused row acts for its latest one.
 */
namespace Keepfall.Game;

public sealed class ReadingRow : TempBase
{
    const float Gaps = 44;

    Reading? reading;

    public Text title = null!;
    public RichText value = null!;
    public SceneObject mark = null!, opens = null!;

    public override void Load(object obj)
    {
        reading = (Reading)obj;
        title.Text = reading.Title;
        value.Text = ValueWords.Of(reading.Value);
        // The value gets the room that it needs, the title the rest.
        var titleRect = title.Object.Rect;
        // Needs the value's text set before: with a row 400 wide and a value of 120, the title
        // gets 400 - 120 - 44 = 236.
        titleRect.SizeDelta = titleRect.SizeDelta with { X = Object.Rect.Size.X - value.PreferredSize.X - Gaps };
        mark.Active = reading.Marked;
        opens.Active = reading.Open is not null;
    }

    protected override void OnWake() => Get<Button>()!.Clicked += () => reading?.Open?.Invoke();
}
