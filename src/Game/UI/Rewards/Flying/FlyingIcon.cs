namespace Keepfall.Game;

/// <summary>What flies for something that is counted.</summary>
[Authored]
public sealed class FlyingIcon
{
    public ZUIEffect.AddItemType type;

    /// <summary>Shown one after the other, over and over.</summary>
    public Sprite[] sprites = [];

    public float scale = 1;

    /// <summary>An effect that goes with it, or alone.</summary>
    public string effect = "";

    /// <summary>What the amount is called: the name of an item, or a word.</summary>
    public int item;
    public string label = "";

    public string Label => item != 0 ? GamePara.GetToolName(item) : label;
}
