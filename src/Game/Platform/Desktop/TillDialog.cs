namespace Keepfall.Game;

/// <summary>The payment page of the <see cref="Till"/>.</summary>
public sealed class TillDialog : Component
{
    /// <summary>Indexed by <see cref="WXSDKTool.payType"/>.</summary>
    static readonly string[] ways = ["收银台", "支付宝", "微信支付"];

    public Label goodsName = null!, listPrice = null!, payWay = null!;
    public Button payBtn = null!;

    string order = "", product = "";

    public void Load(string orderId, string productId)
    {
        order = orderId;
        product = productId;
        goodsName.Text = GamePara.GetRMBName(productId) ?? productId;
        listPrice.Text = FormattableString.Invariant($"标价 {GamePara.GetRMBPrice(productId) / 100:0.##} 元");
        payWay.Text = "支付方式：" + ways[WXSDKTool.current?.payType ?? 0];
    }

    public void Pay()
    {
        payBtn.Interactable = false;
        Till.Pay(order, () => this.Live()?.Object.Destroy());
    }

    public void Cancel()
    {
        if (payBtn.Interactable) Object.Destroy();
    }

    /// <summary>The choice places an order of its own; this one stays unpaid.</summary>
    public void ChangeWay()
    {
        if (!payBtn.Interactable) return;
        Object.Destroy();
        ZUITool.instance?.Open<RePayPanel>()?.Load(int.Parse(product));
    }
}
