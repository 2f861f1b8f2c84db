namespace Keepfall.Game;

/// <summary>A prize as a bare icon with its count.</summary>
public sealed class CommonAwardItem : Component
{
    public Image img_icon = null!;
    public Label text_count = null!;

    /// <param name="awardInfo">An item and its count, such as 1000100,5.</param>
    public void Load(string awardInfo)
    {
        var prize = Prize.StrToPrize(awardInfo);
        img_icon.Sprite = ZResTool.GetToolIcon(prize.itemId, changeQuality: true);
        text_count.Text = "x" + prize.count;
    }
}
