namespace Keepfall.Game;

/// <summary>A possible item of a chest, with its minimum and maximum count.</summary>
public sealed class PrizeItem : Component
{
    public Image icon = null!, bg = null!, iconBg = null!;
    public Label count = null!, prizeName = null!;

    /// <param name="orignal">Light on a translucent black background, for dark panels; otherwise dark on paper.</param>
    public void Load(int smallToolId, int min, int max, bool orignal)
    {
        icon.Sprite = ZResTool.GetToolIcon(smallToolId, useSmall: true);
        count.Text = min == max ? "x" + min : $"{min}-{max}";
        prizeName.Text = GamePara.GetToolName(smallToolId);
        (count.Color, prizeName.Color) = smallToolId switch
        {
            _ when !orignal => Pair("B5541C", "4A2F3F"),
            ItemId.Gem => Pair("E6DAFF", "C5ACFF"),
            ItemId.Coin => Pair("FFE27F", "FFE487"),
            _ => Pair("ECFFFE", "CDFFFC"),
        };
        var shade = Color.Black.WithAlpha(166 / 255f);
        (bg.Color, iconBg.Color) = orignal ? (shade, shade) : Pair("FFFFFF", "FBE6C4");
    }

    static (Color, Color) Pair(string one, string other) => (one.HexStringToColor(), other.HexStringToColor());
}
