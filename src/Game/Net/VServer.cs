using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The server hub: the client's connections and its login. It lives for the whole run. Logging in goes by way of the
/// login server, which names the game server, and then to the game server itself.
/// </summary>
public sealed partial class VServer : QelSingleton<VServer>
{
    const int SUCCESS = 0;
    const int NeedsRealName = 4;
    const int Notice = 5;
    const int MustQuit = 99;

    /// <summary>The game server.</summary>
    public QelNetManager manager = null!;
    public QelNetManager fightServer = null!;

    /// <summary>The chat of rooms.</summary>
    public QelNetManager? talkServer;

    /// <summary>The chat of everybody.</summary>
    public QelNetManager? mainTalkServer;
    public MainServer mainServer = null!;

    /// <summary>The login server's word for this login, shown to the game server.</summary>
    public int subid;
    public int userId;

    /// <summary>The game server's address, as the login server gave it.</summary>
    public string host = "";
    public int port;

    /// <summary>The account, as the login screen filled it in.</summary>
    public string uid = "";
    public string token = "";
    public string uName = "";

    // Left by the login of one publishing channel, for that channel.
    public string playerSign = "";
    public string playerId = "";
    public string playLevel = "";
    public string playSignTs = "";

    // What the law on the protection of minors leaves the account, as the user centre said.
    public int played_time;
    public int status;
    public int surplus_play_time;
    public int single_max_pay;
    public int surplus_max_pay;

    /// <summary>The game server that the player chose.</summary>
    public int serverId = 1;

    /// <summary>Logs the account in at the login server, which gives the game server's address.</summary>
    public void ConnectMain(Action<int, object?> callback) => mainServer.LoginWithToken(answer =>
    {
        var code = HashtableTool.GetVal(answer, "code", -1);
        if (code == SUCCESS && !TakeAddress(HashtableTool.GetVal(answer, "server", "")))
        {
            code = -1;
            answer["msg"] = "无服务器地址";
        }
        if (code != SUCCESS)
        {
            Refused(code, answer);
            callback(code, "登陆失败\n" + HashtableTool.GetVal(answer, "msg", "SDK登陆失败:" + code));
            return;
        }
        Settings.Set("SERVER_ID_" + uid, serverId);
        Settings.Save();
        userId = HashtableTool.GetVal(answer, "userid", 0);
        subid = HashtableTool.GetVal(answer, "subid", 0);
        if (ZUserData.instance is { } player) player.userId = userId;
        callback(SUCCESS, null);
    });

    /// <summary>Logs in at both servers. The callback gets "OK_LOGIN" or "OK_REGISTER", or a code and why it failed.</summary>
    public void ConnectLogic(Action<int, object?> callback)
    {
        LoginWidget.ShowMsg("登陆主服务器");
        ConnectMain((code, data) =>
        {
            if (code != SUCCESS)
            {
                callback(code, data);
                return;
            }
            ZUITool.instance?.ShowStatusMask("正在进入游戏...");
            StartRoutine(ConnectLogicTask(callback));
        });
    }

    /// <summary>Enters the game after a login, whether or not it created the player.</summary>
    public void LoginLogic(bool isCreate) => StartRoutine(ServerOpenTask());

    protected override void OnWake()
    {
        base.OnWake();
        if (Object.Parent is null) Object.SurviveScenes();
    }

    bool TakeAddress(string server)
    {
        var parts = server.Split(':');
        if (parts is not [{ Length: > 0 } name, var number] || !int.TryParse(number, out var value)) return false;
        (host, port) = (name, value);
        return true;
    }

    void Refused(int code, Hashtable answer)
    {
        Log.Error("登陆失败:" + HashtableTool.ToJson(answer, 0));
        var message = HashtableTool.GetVal(answer, "msg", "");
        switch (code)
        {
            case NeedsRealName:
                ZUITool.instance?.DialogOpen(message, () => ZUITool.instance?.OpenRealNameDialog(false), () => LoginWidget.instance?.OnClickXuanZhuan(),
                    canCancel: false, cancelBtn: true, "去实名认证", "取消");
                break;
            case Notice:
                ZUITool.instance?.ShowMessage(message);
                break;
            case MustQuit:
                ZUITool.instance?.DialogOpen(Language.Get(495).QelFormat(message), WXSDKTool.Exit, canCancel: false);
                break;
        }
    }

    IEnumerator ConnectLogicTask(Action<int, object?> callback)
    {
        HandleReConnects(manager);
        LoginWidget.ShowMsg("连接游戏服");
        var connect = manager.Connect2(host, port, -1);
        yield return connect;
        if (connect.code != SUCCESS)
        {
            callback(connect.code, connect.data);
            yield break;
        }
        LoginWidget.ShowMsg("验证游戏服");
        var auth = ZServer.instance!.Invok("Auth", GetAuthParam());
        yield return auth;
        if (auth.code != SUCCESS) callback(auth.code, "游戏服验证失败:" + auth.data);
        else if (auth.data is "OK_LOGIN" or "OK_REGISTER") callback(SUCCESS, auth.data);
        else callback(-1, "游戏服验证失败:" + auth.data);
    }

    IEnumerator ServerOpenTask()
    {
        LoginWidget.ShowMsg("登陆游戏服");
        var login = ZServer.instance!.Invok("MLogin", userId);
        yield return login;
        if (login is { code: SUCCESS, data: not Hashtable })
        {
            // Without the user record nothing else can load.
            Log.Error($"the login answered {login.data?.GetType().Name ?? "nothing"} instead of the user record");
            LoginWidget.instance?.LoginLogicCallBack(ZUserData.BadAnswer, null);
            yield break;
        }
        if (login.code == SUCCESS)
        {
            ZUserData.instance?.SetUser((Hashtable)login.data!);
            ZLog.Login(userId.ToString());
            ZUserData.instance?.LoadData();
            ZLog.LogEvent("login");
            ZLog.LogEvent("pre_Login", new() { ["step"] = "900012" });
            StartHeart();
        }
        LoginWidget.instance?.LoginLogicCallBack(login.code, login.data);
    }
}
