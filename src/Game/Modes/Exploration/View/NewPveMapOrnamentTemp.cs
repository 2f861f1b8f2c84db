/*
 * Puts an ornament's sprite, colour and rotation on the image whenever it is shown, so that
 * nothing stays from an earlier entry.
 */
namespace Keepfall.Game;

public sealed class NewPveMapOrnamentTemp : Component, IVScrollLoopItem
{
    public Image image = null!;

    public void ItemShow(LoopData entry)
    {
        var ornament = (PveOrnament)entry.Data!;
        image.Sprite = ornament.GetSprite();
        // An ornament without a colour of its own is drawn untinted.
        image.Color = ornament.color == default ? Color.White : ornament.color;
        image.Transform.LocalAngles = ornament.rotate;
    }

    public void ItemHidden(LoopData entry) { }
}
