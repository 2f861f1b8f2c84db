/*
 * Marks whether its list is the open one, by swapping the board's sprite and swinging it sideways
 * to 14 when selected and back to 0 otherwise.
 */
namespace Keepfall.Game;

/// <summary>The signpost to one list of shared castles.</summary>
public sealed class RCTypeBt : ZButton
{
    const float SwingOut = 14, SwingTime = .2f;

    public RCType type;
    public Image bg = null!;
    public Sprite selectBtBg = null!, unSelectBtBg = null!;

    public override void SetStatus(Status status)
    {
        base.SetStatus(status);
        var selected = status == Status.Selected;
        bg.Sprite = selected ? selectBtBg : unSelectBtBg;
        bg.Rect.Tween(Prop.AnchoredX, selected ? SwingOut : 0, SwingTime).With(Ease.BackOut);
    }
}
