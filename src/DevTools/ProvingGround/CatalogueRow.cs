/*
 * Fills a list row from a catalogue entry; the click handler looks the entry up when clicked, so a
 * reused row places its latest one.
 */
namespace Keepfall.Game;

public sealed class CatalogueRow : TempBase
{
    CatalogueEntry? entry;

    public Text title = null!, id = null!;
    public Image icon = null!;

    public override void Load(object obj)
    {
        entry = (CatalogueEntry)obj;
        title.Text = entry.Title;
        id.Text = entry.Id;
        icon.Sprite = entry.Icon;
    }

    protected override void OnWake() => Get<Button>()!.Clicked += () => entry?.Place();
}
