/*
 * Sells one pack of a currency the player is short of, for money or for coupons. Open picks the
 * pack and remembers two callbacks: one for a completed purchase, one for leaving without it.
 * BuyFunc chooses the way to pay, and OnFrame watches the coupon balance so that the price colour
 * stays current.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Offers a player who lacks gems or coupons the smallest pack that is enough.</summary>
public sealed class MoneySupplyDialog : OnceDialog
{
    const int Money = 2;

    static readonly Color missing = Color.Parse("ff9169");

    public Label title_Text = null!, hint_Text = null!, buyButText = null!;
    public Image cost_Image = null!;
    public AwardIcon awardTemp = null!;

    MoneySupplyType type;
    Hashtable? data;
    int couponsShown;
    Action? buyAction, closeAction;

    bool ForMoney => data.GetVal("currency_type", 0) == Money;

    int Price => data.GetVal("price", 0);

    static int Coupons => ZUserData.instance?.GetUserField(UserDataFieldType.点券) ?? 0;

    public void Open(MoneySupplyType type, int needCount, Action? action, Action? closeAction)
    {
        this.type = type;
        buyAction = action;
        this.closeAction = closeAction;
        data = GamePara.GetRecentlyShopData((int)type, needCount);
        var (field, name) = type == MoneySupplyType.点券 ? (UserDataFieldType.点券, "点券") : (UserDataFieldType.钻石, "宝石");
        title_Text.Text = "购买" + name;
        hint_Text.Text = $"您的{name}不足，现在可以立即补充{name}哦";
        awardTemp.Load(ZUserData.GetUserFieldToolId(field), data.GetVal("count", 0));
        cost_Image.Object.Active = !ForMoney;
        // Money prices are in hundredths, so 600 reads ￥6; coupon prices are shown as they are.
        buyButText.Text = ForMoney ? FormattableString.Invariant($"￥{Price / 100m}") : Price.ToString();
        couponsShown = Coupons;
        ChangeCostText();
        FadeIn();
    }

    public void ChangeCostText() => buyButText.Color = !ForMoney && Coupons < Price ? missing : Color.White;

    public void BuyFunc()
    {
        if (data is null) return;
        if (ForMoney) WXSDKTool.CallBack(data, 1);
        else if (Price - Coupons is > 0 and var lacking) ZUITool.instance?.OpenMoneySupplyDialog(MoneySupplyType.点券, lacking);
        else ZUserData.instance?.BuyShopItem(data.GetVal("id", 0), (int)type, 1, () =>
        {
            // Cleared first, so that Close doesn't treat a completed purchase as leaving.
            closeAction = null;
            Close();
            buyAction?.Invoke();
        });
    }

    public override void Close()
    {
        base.Close();
        var left = closeAction;
        // Emptied before the call, so closing again, even from within the callback, can't run it
        // twice.
        closeAction = null;
        left?.Invoke();
    }

    /// <summary>Coupons arrive by a push some time after the payment. Then an offer of coupons closes, and one of gems may be affordable.</summary>
    protected override void OnFrame()
    {
        if (Coupons == couponsShown) return;
        // Only a rise closes the offer; a fall just updates the colour and the remembered balance.
        if (ForMoney && Coupons > couponsShown) Close();
        couponsShown = Coupons;
        ChangeCostText();
    }
}
