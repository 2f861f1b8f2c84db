/*
 * Starts a QQ login through the host and passes the credential that comes back to
 * WXSDKTool.ThirdLogin, which sends it to the user centre.
 */
namespace Keepfall.Game;

public sealed class QQSDKTool : QelSingleton<QQSDKTool>
{
    public bool IsInstall { get; private set; }

    public void LoginClick()
    {
        WXSDKTool.BeginLogin("QQ", WXSDKTool.ByQQ);
        if (IsInstall) HostClass.Activity.Call("LoginQQ");
        else ZUITool.instance?.ShowMessage("请先安装手机QQ再使用此功能!");
    }

    public void QQisInstall(string installed)
    {
        IsInstall = installed == "true";
        LoginWidget.instance?.ShowInstalledProviders();
    }

    /// <param name="message">Credential, seconds until it expires and open id, separated by ",".</param>
    public void LoginCallBack(string message)
    {
        // For example, "abc,7200,u1" gives credential abc, 7200 seconds and open id u1; further
        // parts are ignored.
        if (message.Split(',') is [var credential, var expiry, var openId, ..] && int.TryParse(expiry, out var seconds))
            WXSDKTool.current?.ThirdLogin(WXSDKTool.ByQQ, openId, credential, seconds);
        else Log.Error("QQ登录结果无法识别");
    }
}
