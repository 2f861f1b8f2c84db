namespace Keepfall.Game;

/// <summary>A small icon with a count. A click shows the item's name and description.</summary>
public sealed class KingBoxAward : Component
{
    public Image coin = null!;
    public Label count = null!;
    public Button btn = null!;

    int itemId;

    public void Load(int toolId, int countNum)
    {
        itemId = toolId;
        coin.Sprite = ZResTool.GetToolIcon(toolId, useSmall: true);
        count.Text = "x" + countNum;
    }

    protected override void OnWake() => btn.Clicked += () => ZUITool.instance?.ToolDialog(itemId, Transform.Position);
}
