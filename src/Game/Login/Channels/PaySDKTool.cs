/*
 * PayAwake posts the order as a routine of MainServer to the address in the settings, and
 * ReceiveWXTask takes the answer. That either hands the prepay id to the host's payment class or
 * reports a failure to WXSDKTool. ReceiveTask serves the other payment class, whose order arrives
 * as one text.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Gets an order from the separate payment-order service and starts its payment.</summary>
public static class PaySDKTool
{
    public static HostClass GetWXSdk() => new("com.vardel.morvik.wxapi.WXPayEntryActivity");

    public static HostClass GetSdk() => new("com.vardel.morvik.Pay.PayActivity");

    public static void PayAwake(string shopId, string orderId)
    {
        var order = new Hashtable
        {
            ["user_id"] = ZUserData.instance!.userId.ToString(),
            ["game_id"] = "1",
            ["pay_channel"] = ZudaSDKTool.GetChannelId().ToString(),
            ["shop_id"] = shopId,
            ["order_Id"] = orderId,
        };
        var login = MainServer.instance!;
        login.StartRoutine(login.MyCommonRequestJson(ReceiveWXTask, order, "CreatWXOrderInfo", Settings.Text("pay_order_address")));
    }

    public static void ReceiveWXTask(Hashtable answer)
    {
        if (answer["prepay_id"] is { } prepayId) GetWXSdk().Call("AwakePay", $"{prepayId}");
        else WXSDKTool.current?.PayFail(answer.GetVal("msg", "创建订单失败"));
    }

    /// <summary>
    /// Drops everything up to the first "&amp;": "a=1&amp;b=2&amp;c=3" becomes "b=2&amp;c=3". A
    /// body without "&amp;" is passed on whole, since [^1] is then its only piece.
    /// </summary>
    public static void ReceiveTask(Hashtable answer) => GetSdk().Call("Pay", answer.GetVal("body", "").Split('&', 2)[^1]);
}
