using System.Collections;

namespace Keepfall.Game;

/// <summary>One thing in a gift pack: to look at, to select or to put cards on.</summary>
public sealed class LiBaoItemShow : Component
{
    public AwardTemp awardTemp = null!;
    public ChangeNumPanel changeNumPanel = null!;
    public Label itemNameText = null!;
    public SceneObject mustGet = null!, probabilityGet = null!, selectIma = null!;

    /// <summary>Takes the click from the tile's tool-tip.</summary>
    public Button mask = null!;

    public int itemId => awardTemp.data!.itemId;

    /// <param name="text">An item and its count.</param>
    public void Load(string text)
    {
        awardTemp.Load(text);
        itemNameText.Text = GamePara.GetToolName(itemId);
    }

    /// <summary>Fills a list with copies of this template, for the fixed and then the possible contents of a pack.</summary>
    public void ShowContents(SceneObject parent, Hashtable pack, bool withNames)
    {
        var entries = ZUITool.ShowLiBaoItem(pack);
        foreach (var (cell, entry) in parent.Fill(this, entries))
        {
            cell.Load(entry.GetVal("str", ""));
            cell.itemNameText.Object.Active = withNames;
            cell.mustGet.Active = entry.GetVal("mustGet", false);
            cell.probabilityGet.Active = !cell.mustGet.Active;
        }
        parent.ShrinkToFit();
    }

    public void TakeClicks(Action clicked)
    {
        mask.Object.Active = true;
        mask.Clicked += clicked;
    }
}
