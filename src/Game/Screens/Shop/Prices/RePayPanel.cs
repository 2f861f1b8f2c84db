namespace Keepfall.Game;

/// <summary>The choice between two payment apps. The shop goes straight to the channel's till, which leads here.</summary>
public sealed class RePayPanel : OnceDialog
{
    const int Alipay = 1, WeChatPay = 2;

    public Label shopName = null!, shopPrice = null!;

    int shopId;

    public void Load(int shopid)
    {
        shopId = shopid;
        shopName.Text = GamePara.GetRMBName(shopid) ?? "";
        shopPrice.Text = FormattableString.Invariant($"¥{GamePara.GetRMBPrice(shopid) / 100}");
        FadeIn();
    }

    public void OnClickwxPayBtn() => Pay(WeChatPay);

    public void OnClickaliPayBtn() => Pay(Alipay);

    void Pay(int payType)
    {
        WXSDKTool.current?.BuyRMBItem(shopId, payType);
        Close();
    }
}
