namespace Keepfall.Game;

/// <summary>A prize message that stays until it is clicked away.</summary>
public sealed class PrizeTip : Component
{
    public Label text = null!;
    public Button back = null!;

    public void Load(string str)
    {
        ZSoundTool.PlaySound("Panel_Open");
        text.Text = str;
        Object.Active = true;
    }

    public void Close()
    {
        ZSoundTool.PlaySound("Panel_Close");
        Object.Active = false;
    }

    protected override void OnWake() => back.Clicked += Close;
}
