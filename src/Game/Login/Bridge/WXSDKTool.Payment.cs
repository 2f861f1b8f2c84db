using System.Collections;

namespace Keepfall.Game;

/// <summary>Purchases for money. The game server creates and delivers the order; the host handles the payment.</summary>
public sealed partial class WXSDKTool
{
    const int NeedsRealName = -10, KeepReceipt = -2, NoPayResultText = 488;
    const string ReceiptSeparator = "!--&&&--!";

    /// <summary>Waits for the server to confirm a payment.</summary>
    public static Routine? myPaySuccessTask;

    /// <summary>The order of the current purchase.</summary>
    public string order_id { get; private set; } = "";

    /// <summary>How the current purchase is paid: 0 by the channel's own payment, 1 by Alipay, 2 by WeChat.</summary>
    public int payType { get; private set; }

    static string ReceiptKey => ZUserData.instance!.userId + "_IOSPayKeys";

    static string OrderKey => ZUserData.instance!.userId + "_IOSPayOrder_id";

    public static HostClass GetAliSdk() => new("com.vardel.Pay.PayActivity");

    public static HostClass GetSdk() => new("com.vardel.vyr.mig.wxapi.WXEntryActivity");

    /// <param name="buyType">See <see cref="payType"/>.</param>
    public void BuyRMBItem(int shopId, int buyType) => ZServer.instance?.Call("GetPayOrder", (code, data) =>
    {
        var ui = ZUITool.instance!;
        if (code == NeedsRealName)
            ui.DialogOpen($"{data}", () => ui.OpenRealNameDialog(true), cancelBtn: true, affirmText: "去实名认证", cancelText: "跳过");
        else if (code != 0 || data is not Hashtable order) ui.CloseAllWaitingMask(); // ZServer.Call has already shown the error
        else StartPayment(shopId, buyType, order);
    }, shopId, identifier, buyType, ZUserData.GetUserIP());

    /// <summary>Called by the host after a payment. The player gets the goods when the server has confirmed it.</summary>
    public void PaySuccess(string _)
    {
        myPaySuccessTask?.Stop();
        myPaySuccessTask = StartRoutine(PaySuccessTask(VServer.GetAppChannelId() == OwnLoginChannel ? 5 : 30));
    }

    public static void PaySuccessServer(string order, string shopId) => ZLog.LogWritableEvent("order_pay_client",
        new() { ["order_id"] = order, ["pay_id"] = shopId, ["recharge_amount"] = GamePara.GetRMBPrice(shopId) }, order);

    public void PayFail(string message) => ZUITool.instance?.DialogOpen(message);

    public void AwakeAliPay(string order) => GetAliSdk().Call("Pay", order);

    public void AwakeWXPay(string appId, string partnerId, string prepayId, string package, string nonce, string timestamp, string sign) =>
        GetSdk().Call("AwakePay", appId, partnerId, prepayId, package, nonce, timestamp, sign);

    public IEnumerator WaitWXH5Task()
    {
        const string Mask = "waitWXH5Task";
        ZUITool.instance?.OpenWaitingMask(name: Mask);
        yield return new WaitRealSeconds(5);
        ZUITool.instance?.CloseWaitingMask(Mask);
    }

    /// <summary>Handles a store receipt, which may include its order id. It is stored before it is sent, so that it can't get lost.</summary>
    public void ReceiveIOSPayMes(string message)
    {
        var parts = message.Split(ReceiptSeparator);
        if (parts[0].Length == 0)
        {
            PayFail("获取苹果商店回传票据失败,请联系客服");
            return;
        }
        order_id = parts.ElementAtOrDefault(1) ?? Settings.Text(OrderKey);
        PaySuccess("");
        Settings.Set(ReceiptKey, parts[0]);
        Settings.Save();
        ZLog.LogEvent("IOSReCheckPayResult", new() { ["order_num"] = order_id });
        ServerCheckIOSPay(parts[0], order_id);
    }

    public void ServerCheckIOSPay(string message, string orderId)
    {
        var parts = message.Split(ReceiptSeparator);
        orderId = parts.ElementAtOrDefault(1) ?? orderId;
        ZServer.instance?.Call("CheckIOSPayKeys", (code, data) =>
        {
            if (myPaySuccessTask is { Running: true } wait)
            {
                wait.Stop();
                ZUITool.instance?.HiddenStatusMask();
            }
            ZLog.LogEvent("CheckIOSPayKeys", new() { ["order_num"] = orderId, ["code"] = code, ["msg"] = $"{data}" });
            if (code != KeepReceipt) ClearIOSPayOrder("");
        }, new Hashtable { ["order_num"] = orderId, ["order_message"] = parts[0] });
    }

    /// <summary>Whether there is a stored receipt that the server hasn't checked yet.</summary>
    public static bool IsLostIOSPay(out string orderId, out string receipt)
    {
        orderId = Settings.Text(OrderKey);
        receipt = Settings.Text(ReceiptKey);
        return receipt.Length > 0;
    }

    public void ClearIOSPayOrder(string _)
    {
        Settings.Set(ReceiptKey, "");
        Settings.Set(OrderKey, "");
        Settings.Save();
    }

    public void CloseIOSPayMask(string _) => ZUITool.instance?.HiddenStatusMask();

    void StartPayment(int shopId, int buyType, Hashtable order)
    {
        payType = buyType;
        ZUserData.instance!.WaitCharge = true;
        Log.Info("创建订单成功:" + HashtableTool.ToJson(order, 0));
        order_id = order.GetVal("order_id", "");
        ZLog.LogEvent("order_init_client", new() { ["order_id"] = order_id, ["pay_id"] = shopId.ToString() });
        WeskelSDKTool.Pay(order_id, order.GetVal("product_id", ""));
    }

    /// <summary>Shows that the payment is being confirmed, until the push "PayComplate" stops this routine or the time is up.</summary>
    static IEnumerator PaySuccessTask(float seconds)
    {
        var player = ZUserData.instance!;
        if (player.WaitCharge)
        {
            ZUITool.instance?.ShowStatusMask("正在等待支付结果");
            yield return new WaitRealSeconds(seconds);
            player.WaitCharge = false;
            ZUITool.instance?.HiddenStatusMask();
            ZUITool.instance?.DialogOpen(Language.Get(NoPayResultText));
        }
        if (player.userInfo is not null) player.FlushUserInfo();
    }
}
