namespace Keepfall.Game;

/// <summary>A material that the player lacks, and how much of it.</summary>
public sealed class LessHas : Component
{
    public Image icon = null!;
    public Label number = null!, cardType = null!;

    public void Load(int toolId, int count)
    {
        icon.Sprite = ZResTool.GetToolIcon(toolId);
        cardType.Text = GamePara.GetToolName(toolId);
        number.Text = "x" + count;
    }
}
