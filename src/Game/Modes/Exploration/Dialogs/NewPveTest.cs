namespace Keepfall.Game;

/// <summary>Starts any level of the monsters by its number. Nothing is reported to the server.</summary>
public sealed class NewPveTest : Component
{
    public InputField levelName = null!;

    public void Close() => Object.Destroy();

    public void Confirm()
    {
        if (NewPveManager.GetPveData(levelName.Text) is null)
        {
            ZUITool.instance?.ShowMessage("关卡不存在");
            return;
        }
        Close();
        NewPveManager.StartFight(levelName.Text, "");
    }
}
