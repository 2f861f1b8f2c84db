/*
 * Fills one list row from a Reading. Load evaluates the value once, so the text stays as it is
 * until the row is loaded again.
 */
namespace Keepfall.Game;

public sealed class ReadingRow : TempBase
{
    Reading? reading;

    public Text title = null!;
    public RichText value = null!;
    public SceneObject mark = null!, opens = null!;

    public override void Load(object obj)
    {
        reading = (Reading)obj;
        (title.Text, value.Text) = (reading.Title, ValueWords.Of(reading.Value));
        (mark.Active, opens.Active) = (reading.Marked, reading.Open is not null);
    }

    /// <summary>
    /// Looks the reading up at the click, so a reused row opens what it shows now.
    /// </summary>
    protected override void OnWake() => Get<Button>()!.Clicked += () => reading?.Open?.Invoke();
}
