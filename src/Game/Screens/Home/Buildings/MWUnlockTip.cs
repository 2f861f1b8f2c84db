namespace Keepfall.Game;

/// <summary>Tells at how many rank points a building unlocks. Its template moves it.</summary>
public sealed class MWUnlockTip : Component
{
    public Label text_cup = null!;

    public void Launch(int cup)
    {
        text_cup.Text = cup.ToString();
        ZSoundTool.PlaySound("Panel_Close");
    }
}
