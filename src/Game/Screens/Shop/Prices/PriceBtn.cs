using System.Collections;

namespace Keepfall.Game;

/// <summary>A price in any currency, perhaps with its list price and discount.</summary>
public sealed class PriceBtn : Component
{
    public Image priceIcon = null!;
    public Label text_select = null!;
    public Label? text_original, zhekouCount;
    public SceneObject? tehuiTip;

    /// <summary>Adds 折 to the number on the discount's badge.</summary>
    public bool isShowDiscountHint = true;

    /// <summary>In tenths, rounded up.</summary>
    public static int Discount(int price, int listPrice) => (int)Math.Ceiling(price * 10m / listPrice);

    /// <summary>Shows the "price" of goods in their "currency_type".</summary>
    public void Load(Hashtable goods, int original_cost = 0) => Load(Shopping.PriceTypeOf(goods), goods.GetVal("price", 0), original_cost);

    /// <param name="price">Money is in hundredths.</param>
    /// <param name="original_cost">The list price in the same unit; 0 for none.</param>
    public void Load(PriceType priceType, int price, int original_cost = 0)
    {
        ShowText(priceType == PriceType.免费 ? "免费" : Amount(price));
        if (priceType.CurrencyItem() is not 0 and var currency)
        {
            priceIcon.Object.Active = true;
            priceIcon.Sprite = ZResTool.GetToolIcon(currency, useSmall: true);
        }
        if (original_cost == 0 || priceType == PriceType.免费) return;
        tehuiTip?.Active = true;
        zhekouCount?.Text = Discount(price, original_cost) + (isShowDiscountHint ? "折" : "");
        text_original?.Object.Active = true;
        text_original?.Text = Amount(original_cost);

        string Amount(int amount) => priceType == PriceType.人民币 ? FormattableString.Invariant($"￥{amount / 100m}") : amount.ToString();
    }

    /// <summary>Starts or stops the idle motion of a button that has one.</summary>
    public void Beat(bool on) => Get<Breathe>()?.Enabled = on;

    /// <summary>A word in the place of the price.</summary>
    public void ShowText(string text)
    {
        Object.Active = true;
        text_select.Text = text;
        priceIcon.Object.Active = false;
        tehuiTip?.Active = false;
        text_original?.Object.Active = false;
    }
}
