/*
 * Presents one chest and leaves when the player goes on. Open fills the texts and the picture and
 * starts BoxAnim. A click on the chest runs OnClickBox, which swaps the picture for the opening
 * animation, hands the contents to Ui.OpenBox and brings up the button that closes the panel. data
 * and boxId carry the chest from Open to that click.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The chest of a season's end: it drops in, a click opens it, and the next one goes on.</summary>
public sealed class SeasonBoxAwardPanel : Component
{
    const float Rest = -30, Top = 100;

    public Button btn_box = null!, btn_continue = null!;
    public Image boxImage = null!;
    public BoxSkeletonAnim openBox = null!;
    public Label tx_tip = null!, tx_boxName = null!;

    Hashtable data = [];
    int boxId;

    /// <param name="data">"prize": what the chest holds, as a prize table, with its "boxid".</param>
    public void Open(Hashtable data)
    {
        // Without a prize table the panel goes on with an empty one and the box id 0.
        this.data = data["prize"] as Hashtable ?? [];
        boxId = this.data.GetVal("boxid", 0);
        boxImage.Sprite = new Chest(this.data).Picture;
        tx_boxName.Text = $"为表彰您的英勇表现，特奖励您:<color=#ffe052>{GamePara.GetToolName(boxId)}</color>!";
        tx_tip.Text = "点击宝箱开启";
        // It comes back in OnClickBox, so the player can't go on with it before opening the chest.
        btn_continue.Object.Active = false;
        ZSoundTool.PlaySound("Panel_Open");
        tx_boxName.Transform.PopIn(.25f).After(.7f);
        StartRoutine(BoxAnim());
    }

    public void Close() => Object.Destroy();

    protected override void OnWake()
    {
        btn_box.Clicked += OnClickBox;
        btn_continue.Clicked += Close;
    }

    void OnClickBox()
    {
        // With the button gone, a second click can't open the chest again.
        btn_box.Object.Active = false;
        openBox.Object.Active = true;
        openBox.ShowOpened(new Chest(data).Model.ToString());
        Ui.OpenBox(data, boxId);
        tx_tip.Text = "点击任意位置继续";
        btn_continue.Object.Active = true;
    }

    /// <summary>It jumps in, lands with a squash and rebounds.</summary>
    IEnumerator BoxAnim()
    {
        var box = boxImage.Object.Rect;
        Prop.Zoom.Set(box, .5f);
        Prop.Alpha.Set(boxImage, 0);
        Prop.AnchoredY.Set(box, Rest);
        // These two aren't waited for: the chest fades in and grows to full size while it jumps.
        boxImage.Tween(Prop.Alpha, 1, .36f);
        box.Tween(Prop.Zoom, 1, .36f);
        yield return box.Tween(Prop.AnchoredY, Top, .32f);
        yield return box.Tween(Prop.AnchoredY, Rest, .08f).After(.04f);
        // The landing makes it wider and flatter for a moment; then it bounces from -30 to -20 and
        // back to rest.
        yield return box.Tween(Prop.Scale, new Vector3(1.1f, .9f, 1), .04f);
        yield return box.Tween(Prop.Scale, Vector3.One, .04f);
        yield return box.Tween(Prop.AnchoredY, Rest + 10, .04f);
        yield return box.Tween(Prop.AnchoredY, Rest, .04f);
    }
}
