/*
 * Shows one chest of the shop and sells it. Load works out whether the chest is locked and sets
 * the tile accordingly. ClickBuy refuses a locked chest, or opens a dialog in which the player
 * picks a count, and the dialog's answer runs the static Buy. That one checks the price for the
 * whole count, orders the chest and shows the prizes.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>A chest for gems.</summary>
public sealed class ShopBoxItem : ShopNormalItem
{
    static readonly Color lockedTint = Color.Parse("7078b0");

    public Image img_icon = null!;
    public Label text_tip = null!;
    public Label? text_coinLabel;
    public SceneObject img_lock = null!;
    public SceneObject? spotlight;

    /// <summary>Shows behind the best chest that is unlocked.</summary>
    public SceneObject? best;

    /// <summary>
    /// The lock picture is itself the record of the state, so the answer is right only after Load,
    /// and hiding the picture would make the chest buyable.
    /// </summary>
    public bool IsLocked => img_lock.Active;

    int boxid => data.GetVal("box_id", 0);

    public override void Load(Hashtable data)
    {
        base.Load(data);
        var chest = GamePara.GetPvPPrize(boxid);
        var tier = data.GetVal("duanwei", 0);
        var pageLocked = !Player.SystemIsUnlock(SystemType.道具宝箱);
        // The chest is locked while the whole chest system is, or while the id of the player's
        // grade is below the tier: with tier 3, grade 2 is locked and grade 3 is open.
        var locked = pageLocked || GamePara.GetDuanWeitbConfig(Player.GetUser().GetVal("weiwang", 0)).GetVal("id", 0) < tier;
        img_lock.Active = locked;
        spotlight?.Active = !locked;
        priceBtn.Object.Active = !locked;
        text_tip.Text = pageLocked ? Player.GetSystemUnlockInfo(SystemType.道具宝箱).GetVal("lockStr", "") : tier + "阶竞技场解锁";
        text_coinLabel?.Text = "+" + chest.GetVal("mincoin", 0);
        img_icon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.box, data.GetVal("icon", ""));
        img_icon.Color = locked ? lockedTint : Color.White;
    }

    public override void ClickBuy()
    {
        if (data is not { } goods || Ui.CheckMatchStateTips()) return;
        if (IsLocked) ShopWidget.RefuseLocked();
        else
        {
            // The dialog gets a small table of its own, while the callback keeps the goods that
            // were clicked, so a reload of the tile meanwhile doesn't change what is bought.
            var offer = new Hashtable { ["boxid"] = boxid, ["price"] = goods["price"] };
            Ui.PVPBoxDialogOpen(offer, count => Buy(goods, count), canBuySome: goods.GetVal("buy_some", 0) == 1);
        }
    }

    static void Buy(Hashtable goods, int count)
    {
        // The mask is opened and closed under the same name. Both the success and the failure
        // callback have to close it, or it would stay over the screen.
        const string Mask = nameof(ShopBoxItem);
        if (!CanPay(goods, count)) return;
        var box = goods.GetVal("box_id", 0);
        Ui.OpenWaitingMask(name: Mask);
        Player.OpenBox(ZUserData.OpenboxMathod.shopBox, box, prizes =>
        {
            Ui.CloseWaitingMask(Mask);
            WCSystemMessage.RecordWCSystemMessage(SystemMessageType.Buy, goods.GetVal("ShopName", ""), count.ToString(), isChest: true);
            ShopWidget.Sold();
            Ui.OpenBox(prizes, box);
        }, static () => Ui.CloseWaitingMask(Mask), goods["id"], goods["shoptype"], count);
    }
}
