namespace Keepfall.Game;

/// <summary>A prize on a tile of its quality.</summary>
// PENDING(shop): the options of the shop's and the chests' tiles.
public sealed class AwardTemp : Component
{
    public Image frame = null!, mark = null!, icon = null!;
    public Label count = null!;

    /// <summary>By quality, from 1 up.</summary>
    public Sprite[] frames = [], marks = [];

    public void Load(Prize prize)
    {
        var quality = Math.Clamp(GamePara.GetToolQuality(prize.itemId), 1, frames.Length) - 1;
        frame.Sprite = frames[quality];
        mark.Sprite = marks[quality];
        mark.Object.Rect.SizeDelta = marks[quality].Size;
        icon.Sprite = ZResTool.GetToolIcon(prize.itemId);
        count.Text = $"{prize.count}";
    }
}
