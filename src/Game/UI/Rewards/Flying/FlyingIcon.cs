namespace Keepfall.Game;

/// <summary>The look of the flying icon for one type of resource.</summary>
[Authored]
public sealed class FlyingIcon
{
    public ZUIEffect.AddItemType type;

    /// <summary>Frames of a looping animation.</summary>
    public Sprite[] sprites = [];

    public float scale = 1;

    /// <summary>An effect shown with the sprites, or instead of them.</summary>
    public string effect = "";

    /// <summary>Id of the item whose name labels the amount; with 0, <see cref="label"/> is used.</summary>
    public int item;
    public string label = "";

    public string Label => item != 0 ? GamePara.GetToolName(item) : label;
}
