using System.Collections;

namespace Keepfall.Game;

/// <summary>Asks how many of one item to buy.</summary>
public sealed class BuySomeDialog : OnceDialog
{
    public Label tip = null!;
    public Image img_icon = null!;
    public ChangeNumPanel changeNumPanel = null!;
    public TotalPriceShow allPrice = null!;

    Hashtable goods = [];

    public event Action<int>? Buy;

    /// <summary>Raised when the dialog closes, also after a purchase.</summary>
    public event Action? Cancel { add => OnClose += value; remove => OnClose -= value; }

    /// <summary>The lowest of the general limit, what is left and the item's own limit; the last two count only above 0.</summary>
    public static int MostOf(Hashtable goods)
    {
        var left = goods.GetVal("left_count", 0) is not 0 and var count ? count : goods.GetVal("leftcount", 0);
        if (!goods.ContainsKey("left_count") && !goods.ContainsKey("leftcount")) left = goods.GetVal("limit_buy", 0);
        int[] limits = [GamePara.gameConfig.GetVal("max_buy_count", 0), left, goods.GetVal("buy_max_number", 0)];
        return limits.Where(static limit => limit > 0).DefaultIfEmpty(1).Min();
    }

    public void Load(Hashtable record)
    {
        goods = record;
        tip.Text = "购买" + record.GetVal("name", record.GetVal("ShopName", ""));
        var pictures = record.GetVal("box_id", 0) > 0 ? ZResTool.AtlasType.box : ZResTool.AtlasType.toolicon;
        img_icon.Sprite = ZResTool.GetSprite(pictures, record.GetVal("icon", ""), canNull: true) ?? img_icon.Sprite;
        changeNumPanel.MyCurrentNum += count => allPrice.Load(Shopping.PriceTypeOf(record), record.GetVal("price", 0) * count);
        changeNumPanel.Load(MostOf(record), 1, setCurrent: true);
        FadeIn();
    }

    public void ClickBuy()
    {
        if (Shopping.CanPay(goods, changeNumPanel.currentNum)) Buy?.Invoke(changeNumPanel.currentNum);
        Close();
    }
}
