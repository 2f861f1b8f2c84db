/*
 * Turns calls of the game into calls by name on one host class. Nearly all methods go through
 * callSdkApi, which passes the name and the arguments on in the given order, so both must match
 * what the host class expects. The methods return nothing, even those whose names begin with "get"
 * or "is": they only send a request.
 */
namespace Keepfall.Game;

/// <summary>The bridge to the Halvic channel. Its answers aren't handled.</summary>
public static class HalvicSdkInterface
{
    static readonly HostClass centre = new("com.halvic.Centre");

    /// <summary>
    /// The names are plain strings that the compiler can't check, and they often differ from the C#
    /// ones: androidCheckLogin sends "checkLogin". Renaming a method here must leave its string
    /// alone.
    /// </summary>
    public static void callSdkApi(string apiName, params object[] args) => centre.Call(apiName, args);

    public static void init(string merchant_id, string app_id, string server_id, string app_key)
    {
        Log.Info("init");
        callSdkApi("init", merchant_id, app_id, server_id, app_key);
    }

    public static void login() => callSdkApi("login");

    public static void logout() => callSdkApi("logout");

    public static void androidCheckLogin() => callSdkApi("checkLogin");

    public static void androidExit() => callSdkApi("exit");

    public static void androidFingerprint() => callSdkApi("getFingerprint");

    public static void androidPay(long uid, string username, string role, string serverId, int total_fee, int game_money,
        string out_trade_no, string subject, string body, string extension_info, string notify_url, string order_sign) =>
        callSdkApi("pay", uid, username, role, serverId, total_fee, game_money, out_trade_no, subject, body, extension_info, notify_url, order_sign);

    public static void notifyZone(string server_id, string server_name, string role_id, string role_name) =>
        callSdkApi("notifyZone", server_id, server_name, role_id, role_name);

    /// <summary>
    /// The host gets the id before the name, the reverse of this method's own parameters.
    /// </summary>
    public static void createRole(string role_name, string role_id) => callSdkApi("createRole", role_id, role_name);

    public static void startHeartbeat() => callSdkApi("start");

    public static void stopHeartbeat() => callSdkApi("stop");

    public static void getSdkType() => callSdkApi("getSdkType");

    public static void getChannelId() => callSdkApi("getChannelId");

    public static void isRealNameAuth() => callSdkApi("isRealNameAuth");

    public static void getUserInfo() => callSdkApi("getUserInfo");

    public static void accountProtect() => callSdkApi("accountProtect");

    public static void showAgreementWithLicence() => callSdkApi("showAgreementWithLicence");

    public static void showAgreementWithPrivacy() => callSdkApi("showAgreementWithPrivacy");

    public static void showGeetestView() => callSdkApi("showGeetestView");
}
