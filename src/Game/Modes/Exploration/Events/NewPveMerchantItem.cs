using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>One of the travelling merchant's goods.</summary>
public sealed class NewPveMerchantItem : Component
{
    public VStatusController statusController = null!;
    public AwardTemp awardIcon = null!;
    public Label price = null!, buyLimit = null!, discount = null!;
    public Image priceIcon = null!;

    NewPveMerchant? _merchant;
    int _left;

    /// <summary>The good's id for the server.</summary>
    public int ShopId { get; private set; }

    public EventPrice Price { get; private set; }

    /// <summary>How many the player may still buy.</summary>
    public static int LeftOf(Hashtable good) => good.GetVal("max_count", 0) - good.GetVal("has_buy_count", 0);

    /// <param name="isFirst">Its price has the colour of the first choice.</param>
    public void Load(NewPveMerchant merchant, Hashtable good, bool isFirst)
    {
        (_merchant, _left, ShopId, Price) = (merchant, LeftOf(good), good.GetVal("shopid", 0), EventPrice.Parse(good.GetVal("price", "")));
        awardIcon.Load(Prize.StrToPrize(good.GetVal("goods_info", "")), showCount: true);
        buyLimit.Text = $"限购{_left}次";
        price.Text = $"{Price.Amount}";
        priceIcon.Sprite = Price.Icon;
        discount.Text = good.GetVal("mark_word", "");
        statusController.Apply(_left <= 0 ? "CantBuy" : isFirst ? "FirstChoice" : "CanBuy");
    }

    public void ClickBuy()
    {
        if (_left > 0) _merchant?.Buy(this);
        else Ui.ShowMessage("购买次数已达上限");
    }
}
