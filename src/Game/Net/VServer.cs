using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The server hub, which has the client's connections and the login, and lives as long as the program. The login server
/// returns the address of the game server, where the player then logs in too.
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

    /// <summary>The chat in rooms.</summary>
    public QelNetManager? talkServer;

    /// <summary>The world chat.</summary>
    public QelNetManager? mainTalkServer;
    public MainServer mainServer = null!;

    /// <summary>The login server's id for this login. The game server checks it.</summary>
    public int subid;
    public int userId;

    /// <summary>The game server's address, from the login server.</summary>
    public string host = "";
    public int port;

    /// <summary>The account, set by the login screen.</summary>
    public string uid = "";
    public string token = "";
    public string uName = "";

    // Only set by the login of one publishing channel.
    public string playerSign = "";
    public string playerId = "";
    public string playLevel = "";
    public string playSignTs = "";

    // The account's play time and payment limits under the rules for minors, from the user centre.
    public int played_time;
    public int status;
    public int surplus_play_time;
    public int single_max_pay;
    public int surplus_max_pay;

    /// <summary>The game server that the player chose.</summary>
    public int serverId = 1;

    /// <summary>What a login to the fight server or a chat server takes: the player's id, and the secret from the user record.</summary>
    public object?[] RoomLogin => [userId, ZUserData.instance?.userInfo.GetVal("chat_secret", "") ?? ""];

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

    /// <summary>Logs in at both servers. The callback gets 0 and "OK_LOGIN" or "OK_REGISTER", or another code and the reason.</summary>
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

    /// <summary>Enters the game after a login.</summary>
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
        yield return manager.Hurry(auth);
        if (auth.code != SUCCESS) callback(auth.code, "游戏服验证失败:" + auth.data);
        else if (auth.data is "OK_LOGIN" or "OK_REGISTER") callback(SUCCESS, auth.data);
        else callback(-1, "游戏服验证失败:" + auth.data);
    }

    IEnumerator ServerOpenTask()
    {
        LoginWidget.ShowMsg("登陆游戏服");
        var login = ZServer.instance!.Invok("MLogin", userId);
        yield return manager.Hurry(login);
        if (login is { code: SUCCESS, data: not Hashtable })
        {
            // Without the user record nothing else can load.
            Log.Error($"the login answered {login.data?.GetType().Name ?? "nothing"} instead of the user record");
            LoginWidget.instance?.LoginLogicCallBack(ZUserData.BadAnswer, null);
            yield break;
        }
        if (login.code == SUCCESS)
        {
            var user = (Hashtable)login.data!;
            // First: the countdowns in the record begin now.
            TakeTime(user);
            ZUserData.instance?.SetUser(user);
            ObjectStore.LogIn(userId, user.GetVal("store_secret", ""));
            ZLog.Login(userId.ToString());
            ZUserData.instance?.LoadData();
            ZLog.LogEvent("login");
            ZLog.LogEvent("pre_Login", new() { ["step"] = "900012" });
            StartHeart();
        }
        LoginWidget.instance?.LoginLogicCallBack(login.code, login.data);
    }
}
