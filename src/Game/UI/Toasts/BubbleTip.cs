namespace Keepfall.Game;

/// <summary>One toast.</summary>
public sealed class BubbleTip : RisingTip
{
    public Label tipText = null!;

    protected override Label Words => tipText;

    public void SetTipText(string tip) => tipText.Text = tip;
}
