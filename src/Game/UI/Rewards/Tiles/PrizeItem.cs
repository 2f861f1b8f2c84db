namespace Keepfall.Game;

/// <summary>A possible item of a chest, with its minimum and maximum count.</summary>
public sealed class PrizeItem : Component
{
    public Image icon = null!;
    public Label count = null!, prizeName = null!;

    public void Load(int smallToolId, int min, int max)
    {
        icon.Sprite = ZResTool.GetToolIcon(smallToolId, useSmall: true);
        count.Text = min == max ? "x" + min : $"{min}-{max}";
        prizeName.Text = GamePara.GetToolName(smallToolId);
    }
}
