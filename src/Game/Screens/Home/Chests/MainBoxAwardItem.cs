namespace Keepfall.Game;

/// <summary>One line of what a chest holds.</summary>
public sealed class MainBoxAwardItem : Component
{
    public Image icon = null!;
    public Label prizeName = null!, prizeCount = null!;

    /// <summary>Shows the item's quality around <see cref="icon"/>.</summary>
    public AwardIcon? tile;

    static readonly (Color Name, Color Count) coins = (Color.Parse("#FFE487"), Color.Parse("#FFE27F"));
    static readonly (Color Name, Color Count) others = (Color.Parse("#CDFFFC"), Color.Parse("#ECFFFE"));

    int toolId;

    public void Load(int item, int least, int most)
    {
        toolId = item;
        if (tile is null) icon.Sprite = ZResTool.GetToolIcon(item);
        else tile.Load(item, 1);
        prizeName.Text = GamePara.GetToolName(item);
        (prizeName.Color, prizeCount.Color) = item == ItemId.Coin ? coins : others;
        prizeCount.Text = least < most ? $"{least}~{most}" : "x" + most;
    }

    public void OnClickBtn() => ZUITool.instance?.OpenToolDialog(toolId, icon.Object.Rect.GetCenterPos());
}
