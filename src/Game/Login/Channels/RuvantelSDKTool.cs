/*
 * Static methods send requests to the host class, while the instance methods take the answers and
 * turn them into flags, dialogs or a login through ChannelLogin. Both flags start as false and
 * nothing here clears them, so they tell that something has happened once, not that it still
 * holds.
 */
namespace Keepfall.Game;

/// <summary>The bridge to the Ruvantel channel. It only works in a host that was built for that channel.</summary>
public sealed class RuvantelSDKTool : QelSingleton<RuvantelSDKTool>
{
    static readonly HostClass sdk = new("com.vardel.ruvantel.RuvantelSDKTool");

    public bool isInit { get; private set; }

    public bool canLogin { get; private set; }

    public static void Login() => sdk.Call("Login");

    public static void Logout() => sdk.Call("Logout");

    public static void Agree() => sdk.Call("Agree");

    public static void pay(string app_id, string channel_id, string game_id, string role_id, string role_name, string role_level,
        string server_id, string server_name, string product_id, string product_name, string product_desc, string money,
        string currency_type, string notify_url, string extension, string user_ip, string third_party_trade_no, string sign) =>
        sdk.Call("Pay", app_id, channel_id, game_id, role_id, role_name, role_level, server_id, server_name, product_id, product_name, product_desc, money,
            currency_type, notify_url, extension, user_ip, third_party_trade_no, sign);

    public void InitSuccess(string _) => isInit = true;

    public void CanLogin(string _) => canLogin = true;

    public void InitFailed(string text) => ZUITool.instance?.DialogOpen(text);

    public void LoginSuccess(string msg) => ChannelLogin.Take(msg);

    /// <summary>
    /// Only the exact text, apart from spaces around it, gives the dialog Logout as its action. Any
    /// other message is just shown.
    /// </summary>
    public void LoginFailed(string msg) => ZUITool.instance?.DialogOpen(msg, msg.Trim() == "触发防沉迷政策导致登陆失败" ? Logout : null);

    public void SwitchAccount(string _)
    {
        // Without an open login screen the player is taken back to it first, and Login isn't
        // called here.
        if (LoginWidget.instance is null)
        {
            ZUserData.instance!.BackToLoginWidget();
            return;
        }
        ZUserData.instance!.isLogin = false;
        Login();
    }
}
