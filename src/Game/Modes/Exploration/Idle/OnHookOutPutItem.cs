namespace Keepfall.Game;

/// <summary>How much of an item the idle chest gathers in an hour.</summary>
public sealed class OnHookOutPutItem : Component
{
    public Image outPutToolIcon = null!;
    public Label outPutTime = null!;

    public void Load(int id, int count)
    {
        outPutToolIcon.Sprite = ZResTool.GetToolIcon(id, useSmall: true);
        outPutTime.Text = $"+{count}/h";
    }
}
