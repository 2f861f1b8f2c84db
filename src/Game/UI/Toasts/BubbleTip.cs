namespace Keepfall.Game;

/// <summary>One toast.</summary>
public sealed class BubbleTip : RisingTip
{
    public Label tipText = null!;

    /// <summary>What it takes to notice and read a sentence.</summary>
    public override float ReadingTime => .6f + .07f * tipText.CharacterCount;

    public void SetTipText(string tip) => tipText.Text = tip;
}
