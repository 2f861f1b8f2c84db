/*
 * Load fills one row for each stone, and a row's OnChosen closes the dialog before the row moves
 * the map.
 */
namespace Keepfall.Game;

/// <summary>All waystones of the map. Each row leads to its own.</summary>
public sealed class NewPveDialogAllGod : OnceDialog
{
    public NewPveDialogGodItem itemTemp = null!;
    public Label godCount = null!;
    public SceneObject itemParent = null!;

    public void Load()
    {
        FadeIn();
        // PveMap must be loaded. Ids sort as text, so "10" comes before "2".
        var gods = PveMap.Instance!.gods.OrderBy(static god => god.id, StringComparer.Ordinal).ToList();
        godCount.Text = $"<size=58>{NewPveMapData.UNLOCK_GODS.Count}/</size>{gods.Count}";
        foreach (var (row, god) in itemParent.Fill(itemTemp, gods))
        {
            row.Load(god);
            row.OnChosen += Close;
        }
    }
}
