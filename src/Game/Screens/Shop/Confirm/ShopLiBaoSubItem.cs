namespace Keepfall.Game;

/// <summary>One thing in a gift pack, as a row with its name and count.</summary>
public sealed class ShopLiBaoSubItem : Component
{
    public AwardIcon awardIcon = null!;
    public Label itemName = null!, itemCount = null!;
    public Button btn = null!;

    int itemId;

    public void Load(int itemId, int count)
    {
        this.itemId = itemId;
        awardIcon.Load(itemId, 1, useSmall: true);
        itemName.Text = GamePara.GetToolName(itemId);
        itemCount.Text = "x" + count;
    }

    protected override void OnWake() => btn.Clicked += () => ScreenServices.Ui.OpenToolDialog(itemId, awardIcon.Transform.Position);
}
