namespace Keepfall.Game;

/// <summary>Helpers of the channel bridges.</summary>
static class ChannelLogin
{
    public static string[] Fields(string message) => message.Split(",,,");

    /// <summary>Handles an answer with account id and token.</summary>
    public static void Take(string message)
    {
        if (Fields(message) is [var uid, var token, ..]) Succeed(uid, token);
        else Log.Error("渠道登录结果缺少字段");
    }

    public static void Succeed(string uid, string token)
    {
        var hub = VServer.current!;
        hub.uid = uid;
        hub.token = token;
        ZUserData.instance!.isLogin = true;
        LoginWidget.instance?.ShowEnterText();
    }
}
