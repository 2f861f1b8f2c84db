/*
 * Static methods send requests to the host, and the instance methods take what comes back. A login
 * fills the player fields of VServer and then ends in ChannelLogin.Succeed like the other
 * channels. A purchase needs canPay, covers the screen with a mask until HiddenBuyMask, and
 * finishes in PaySuccess.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The bridge to the Tarvon channel. It only works in a host that was built for that channel.</summary>
public sealed class TarvonSDKTool : QelSingleton<TarvonSDKTool>
{
    static readonly HostClass sdk = new("com.tarvon.TarvonLogin");

    public bool isInit { get; private set; }

    public bool canPay { get; private set; }

    public static void Login() => sdk.Call("signIn");

    public static void MyInit() => HostClass.Activity.Call("MyInit");

    public static void CheckBuyInfo() => sdk.Call("CheckBuyInfo");

    public static void Logout() => sdk.Call("Logout");

    public void ShowProductInfo(string id, string orderId)
    {
        if (!canPay)
        {
            ZUITool.instance?.DialogOpen("暂时无法进行支付行为");
            return;
        }
        ZUITool.instance?.ShowStatusMask("正在唤起支付页面");
        sdk.Call("ShowProductInfo", id, orderId);
    }

    public void InitSuccess() => isInit = true;

    public void InitFail(string msg) => ZUITool.instance?.DialogOpen(msg, WXSDKTool.Exit, canCancel: false);

    /// <summary>
    /// Once "true" has arrived, a later answer can't take it back.
    /// </summary>
    public void ReceiverCanPay(string text) => canPay |= text == "true";

    /// <summary>Unlike the other channels, Tarvon sends the token first.</summary>
    public void LoginSuccess(string msg)
    {
        var fields = ChannelLogin.Fields(msg);
        var hub = VServer.current!;
        // Fields 2 to 5 are optional: a missing one keeps the value that VServer already has.
        hub.playerSign = fields.ElementAtOrDefault(2) ?? hub.playerSign;
        hub.playerId = fields.ElementAtOrDefault(3) ?? hub.playerId;
        hub.playLevel = fields.ElementAtOrDefault(4) ?? hub.playLevel;
        hub.playSignTs = fields.ElementAtOrDefault(5) ?? hub.playSignTs;
        sdk.Field("myTarvonLogin").Call("IsEnvReady");
        ZUserData.instance!.isSwitchAccount = false;
        // Comes last, so that the player fields are in place when the login screen is told. For
        // "t1,,,u7" the uid is "u7" and the token "t1".
        ChannelLogin.Succeed(fields.ElementAtOrDefault(1) ?? "", fields[0]);
    }

    public void PaySuccess(string msg)
    {
        var fields = ChannelLogin.Fields(msg);
        var bridge = WXSDKTool.current!;
        bridge.PaySuccess("30");
        // The bridge is told of the success before this check, whose result is only logged.
        // Without a second field, the order number is the one the bridge remembers.
        ZServer.instance?.Call("CheckTarvonPayKeys", static (code, data) => Log.Info(code == 0 ? "支付凭证校验成功" : $"{data}"),
            new Hashtable { ["order_num"] = fields.ElementAtOrDefault(1) ?? bridge.order_id, ["order_message"] = fields[0] });
    }

    public void HiddenBuyMask(string _) => ZUITool.instance?.HiddenStatusMask();
}
