namespace Keepfall.Game;

/// <summary>The payment page of the <see cref="Till"/>.</summary>
public sealed class TillDialog : Component
{
    public Label goodsName = null!, listPrice = null!;
    public Button payBtn = null!;

    string order = "";

    public void Load(string orderId, string productId)
    {
        order = orderId;
        goodsName.Text = GamePara.GetRMBName(productId) ?? productId;
        listPrice.Text = FormattableString.Invariant($"标价 {GamePara.GetRMBPrice(productId) / 100:0.##} 元");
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
}
