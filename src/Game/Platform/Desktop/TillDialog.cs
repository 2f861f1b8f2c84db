/*
 * Load fills the page for one order and starts ShowPurse, which asks for the balance and enables
 * the button only if that covers the price. Pay hands the order to the Till, whose routine runs on
 * another component and so outlives the page. From then on the pays flag blocks Cancel and
 * ChangeWay.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The payment page of the <see cref="Till"/>.</summary>
public sealed class TillDialog : Component
{
    /// <summary>Indexed by <see cref="WXSDKTool.payType"/>.</summary>
    static readonly string[] ways = ["收银台", "支付宝", "微信支付"];

    public Label goodsName = null!, price = null!, payWay = null!, purse = null!, note = null!;
    public Button payBtn = null!;

    string order = "", product = "";
    bool pays;

    public void Load(string orderId, string productId)
    {
        order = orderId;
        product = productId;
        goodsName.Text = GamePara.GetRMBName(productId) ?? productId;
        price.Text = Yuan(GamePara.GetRMBPrice(productId));
        payWay.Text = "支付方式：" + ways[WXSDKTool.current?.payType ?? 0];
        note.Text = $"钱包里的钱是游戏送的，每天多 {Yuan(Parameter("purse_day"))}，最多存 {Yuan(Parameter("purse_most"))}。这里不收真钱，也不需要任何支付信息。";
        StartRoutine(ShowPurse());

        static float Parameter(string name) => GamePara.gameConfig.GetVal(name, 0f);
    }

    public void Pay()
    {
        pays = true;
        payBtn.Interactable = false;
        // The callback runs after the first attempt, even an unanswered one, and the page may be
        // gone by then.
        Till.Pay(order, () => this.Live()?.Object.Destroy());
    }

    public void Cancel()
    {
        if (!pays) Object.Destroy();
    }

    /// <summary>The choice places an order of its own; this one stays unpaid.</summary>
    public void ChangeWay()
    {
        if (pays) return;
        Object.Destroy();
        ZUITool.instance?.Open<RePayPanel>()?.Load(int.Parse(product));
    }

    /// <summary>
    /// Amounts are in hundredths: 1250 gives ￥12.5 and 600 gives ￥6.
    /// </summary>
    static string Yuan(float hundredths) => FormattableString.Invariant($"￥{hundredths / 100:0.##}");

    /// <summary>Without an answer the player may still pay: the till refuses what the purse can't.</summary>
    IEnumerator ShowPurse()
    {
        var request = Till.Ask("purse", order);
        yield return request;
        if (request.Error is not null || HashtableTool.JsonToHashtable(request.Text) is not { } answer || !answer.ContainsKey("left")) yield break;
        var left = answer.GetVal("left", 0f);
        var enough = left >= GamePara.GetRMBPrice(product);
        purse.Text = $"钱包里有 {Yuan(left)}" + (enough ? "" : "，不够付这笔钱");
        // The balance can arrive after Pay, and enabling the button then would let the same order
        // be paid again.
        if (!pays) payBtn.Interactable = enough;
    }
}
