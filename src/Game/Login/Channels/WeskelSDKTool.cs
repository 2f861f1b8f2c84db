namespace Keepfall.Game;

/// <summary>The bridge to the channel that handles consent and payments in this edition. The host calls the instance methods.</summary>
public sealed class WeskelSDKTool : QelSingleton<WeskelSDKTool>
{
    public bool isInit { get; private set; }

    public bool canLogin { get; private set; }

    public static void Agree() => HostClass.Weskel.Call("Agree");

    public static void DisAgree() => HostClass.Weskel.Call("DisAgree");

    public static void Login() => HostClass.Weskel.Call("Login");

    public static void Exit() => HostClass.Weskel.Call("Exit");

    public static void Pay(string order_id, string product_id) => HostClass.Weskel.Call("Pay", order_id, product_id);

    public static void Request() => WXSDKTool.Request();

    public void InitSuccess(string _) => isInit = true;

    public void CanLogin(string _) => canLogin = true;

    public void LoginSuccess(string msg) => ChannelLogin.Take(msg);

    /// <summary>Nothing to do: the channel shows a message itself.</summary>
    public void LoginFailed(string _) { }

    public void OpenMyXieYiDialog(string _)
    {
        if (Settings.Int(LoginWidget.ConsentKey) == 1) Agree();
        else ZUITool.instance?.OpenMyXieYiDialog();
    }

    public void PaySuccess(string _) => WXSDKTool.current?.PaySuccess("30");
}
