namespace Keepfall.Game;

/// <summary>An item as a tile: its picture, its quality and how many there are.</summary>
public sealed class AwardIcon : Component
{
    const int MostQuality = 4;

    public Image icon = null!;

    /// <summary>The tile, and the mark on its upper edge with as many blocks as its quality.</summary>
    public Image frame = null!;
    public Image mark = null!;

    public Label? count;

    /// <param name="isTargetIcon">Special skills and parts show the next quality.</param>
    /// <param name="showCount">Shows the count of a single one, too.</param>
    public void Load(int id, int number, bool isTargetIcon = true, bool useSmall = false, bool showCount = false)
    {
        icon.Sprite = ZResTool.GetToolIcon(id, changeQuality: isTargetIcon, useSmall: useSmall);
        var quality = Math.Min(GamePara.GetToolQuality(id), MostQuality);
        mark.Object.Active = quality > 0;
        frame.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.global, "tile-" + quality);
        if (quality > 0) mark.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.global, "tile-mark-" + quality);
        count?.Object.Active = showCount || number > 1;
        count?.Text = number.ToString();
    }
}
