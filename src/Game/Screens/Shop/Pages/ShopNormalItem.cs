/*
 * Fills a shop tile from a table of goods and sends off its purchase. Load keeps the table, which
 * IsSoldOut and ClickItem read later. A click on the tile's button reaches the subclass's
 * ClickBuy, which can pass goods and a count to CallBack. The answer to that order lowers the
 * stock and refreshes the shop.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>Goods of "shop_conf" with their name and price.</summary>
public abstract class ShopNormalItem : Component
{
    public PriceBtn priceBtn = null!;
    public Label text_name = null!;
    public Label? text_count;

    public Hashtable? data { get; protected set; }

    /// <summary>"buy_count" is what is left.</summary>
    protected bool IsSoldOut => data.GetVal("buy_count", 0) < 1;

    public virtual void Load(Hashtable data)
    {
        this.data = data;
        text_name.Text = data.GetVal("ShopName", "");
        ShowCount(data.GetVal("count", 0));
        priceBtn.Load(data);
        // PriceBtn.Load switches its own object on, so sold-out goods must be hidden after it.
        priceBtn.Object.Active = !IsSoldOut;
    }

    public abstract void ClickBuy();

    /// <summary>Explains the goods.</summary>
    public void ClickItem() => Ui.OpenToolDialog(data.GetVal("item", 0), Object.Rect.GetCenterPos());

    protected void ShowCount(int count)
    {
        text_count?.Text = "x" + count;
        text_count?.Object.Active = count > 1;
    }

    protected override void OnWake() => Get<Button>()!.Clicked += ClickBuy;

    /// <summary>Buys the goods, and fetches the shop anew. Nothing is charged here before the server has agreed.</summary>
    protected void CallBack(Hashtable goods, int count, Prize? cost = null)
    {
        var id = goods.GetVal("id", 0);
        // Money leaves for the payment panel with the id alone; count and cost matter only for the
        // other currencies.
        if (PriceTypeOf(goods) == PriceType.人民币) Ui.OpenRePayPanel(id);
        else if (CanPay(goods, count)) Player.BuyShopItem(id, goods.GetVal("shoptype", 0), count, null, Object.Rect, cost).OnComplate += Answered;

        void Answered(int code, object? _)
        {
            if (code == 0)
            {
                ShopWidget.Sold();
                goods["buy_count"] = goods.GetVal("buy_count", 0) - count;
            }
            // Runs after a refusal too; only the stock change above depends on code 0.
            Player.FlushShopAllFormations(static () => ShopWidget.instance?.FlushCurrentPanelDisplay());
        }
    }
}
