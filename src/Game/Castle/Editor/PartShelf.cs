/*
 * Lists the castle parts that are neither hidden nor of the PVE class, and shows their prices for
 * the editor's current layout. Load rebuilds the list; UpdateUseCount can then run after each
 * change of the grid.
 */
namespace Keepfall.Game;

/// <summary>The editor's list of parts: the unlocked ones first, each group by quality.</summary>
public sealed class PartShelf : Component
{
    const int PerShelf = 4;

    readonly List<NCItem> items = [];

    public PartWidget editor = null!;
    public ScrollView NCItemScroll = null!;
    public NCItem itemTemplate = null!;

    public void Load()
    {
        NCItemScroll.Content.Object.ClearChildren();
        items.Clear();
        var listed = GamePara.castle_parts.Values.Where(row => row.GetVal("hidden", 0) == 0 && row.GetVal("classtype", 0) != (int)CastleClassType.PVE);
        // True sorts above false, so descending order puts unlocked parts first; quality then
        // rises within each group.
        foreach (var row in listed.OrderByDescending(row => NCItem.IsUnlocked(row.GetVal("id", 0))).ThenBy(row => row.GetVal("quality", 0)))
        {
            var item = itemTemplate.CopyShown(NCItemScroll.Content.Object);
            item.board.Active = items.Count % PerShelf == 0;
            item.Load(row, this);
            items.Add(item);
        }
        // Without a grid there is nothing to price yet.
        if (editor.Grid is { } grid) UpdateUseCount(grid);
    }

    public void UpdateUseCount(CastleGrid grid)
    {
        var surplus = grid.Rules.MaxCost - grid.Cost;
        foreach (var item in items) item.SetUseCount(grid.CopiesOf(item.id), surplus);
    }
}
