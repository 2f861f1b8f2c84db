/*
 * Shows one slot of the daily deals, which either holds goods or is locked. Load and SetUnlockTip
 * are the two ways to fill it, and each undoes what the other shows. ClickBuy tells the two states
 * apart by whether data is null.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A slot of the daily deals.</summary>
public sealed class ShopDayItem : ShopNormalItem
{
    public AwardIcon awardIcon = null!;
    public Label text_unlockTip = null!;
    public Image tag = null!;
    public Sprite plainTag = null!, freeTag = null!;
    public SceneObject rect_item = null!, img_lock = null!, tips_Trans = null!, isBuyText = null!;

    public override void Load(Hashtable data)
    {
        base.Load(data);
        rect_item.Active = true;
        img_lock.Active = false;
        awardIcon.Load(data.GetVal("item", 0), data.GetVal("count", 0));
        text_name.Text = GamePara.GetToolName(data.GetVal("item", 0));
        // Only goods that cost 0 and aren't sold out carry the free mark; the tag below follows
        // it.
        tips_Trans.Active = !IsSoldOut && data.GetVal("price", 0) == 0;
        tag.Sprite = tips_Trans.Active ? freeTag : plainTag;
        isBuyText.Active = IsSoldOut;
    }

    public void SetUnlockTip(string str)
    {
        // Null makes ClickBuy refuse the slot, and drops the goods a reused slot may still hold.
        data = null;
        rect_item.Active = false;
        img_lock.Active = true;
        text_unlockTip.Text = str;
    }

    public override void ClickBuy()
    {
        if (data is not { } goods) ShopWidget.RefuseLocked();
        else if (IsSoldOut || !Shopping.CanPay(goods)) return;
        else if (goods.GetVal("price", 0) == 0) CallBack(goods, 1);
        else
        {
            var cost = new Prize(Shopping.PriceTypeOf(goods).CurrencyItem(), goods.GetVal("price", 0));
            ShopConfirmPanel.OpenShopConfirmPanel([new(goods.GetVal("item", 0), goods.GetVal("count", 0))], _ => CallBack(goods, 1, cost), goods);
        }
    }
}
