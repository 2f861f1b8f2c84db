using System.Collections;

namespace Keepfall.Game;

/// <summary>The client of the login server, an HTTP service that answers JSON.</summary>
public sealed partial class MainServer : Component
{
    /// <summary>The stored setting that overrides <see cref="server"/>.</summary>
    public const string SERVER_TYPE_KEY = "server_type_key";

    const float HTTP_TIMEOUT = 10;

    /// <summary>The game connection uses TCP. The login server decides.</summary>
    public static bool USE_TCP;

    /// <summary>Where the content server's files are.</summary>
    public static string GM_CONFIG_URL = "";

    /// <summary>The login server in use.</summary>
    public ServerType server;
    public string mainAddress = "";

    /// <summary>Where the notices are that every player sees.</summary>
    public static string NOTICE_URL = "";

    /// <summary>The game server that the login server proposes.</summary>
    public string serverId = "";
    public string serverName = "";

    /// <summary>All game servers, with what this account has on each.</summary>
    public List<Hashtable> serverList = [];

    public static MainServer? instance { get; private set; }

    /// <summary>The secret shared with the servers. It belongs to the installation, never to the code.</summary>
    public static string SERVER_KEY => Settings.Text("server_key");

    /// <summary>Reads the version file, and asks whether the servers are open.</summary>
    public void GetServerInfo(Action<Hashtable> callback) => StartRoutine(GetServerInfoTask(callback));

    /// <summary>Asks for the game servers and what this account has on each.</summary>
    public void GetServerList(Action<Hashtable> callback) => StartRoutine(MyCommonRequestJson(callback, VServer.current!.GetLoginPara(), "user/recommonServer", mainAddress));

    /// <summary>Logs the account in. The answer has "code", and what went wrong as "msg".</summary>
    public void LoginWithToken(Action<Hashtable> callback) => StartRoutine(MyCommonRequestJson(callback, VServer.current!.GetLoginPara(), "user/login", mainAddress));

    /// <summary>Downloads a text of the content server; it is empty when that fails.</summary>
    public void GetActivity(Action<string> callback, string name) => StartRoutine(GetUrlTask(callback, $"{GM_CONFIG_URL}config/{name}"));

    /// <summary>Downloads the notices; the text is empty when there are none.</summary>
    public void GetNotice(Action<string> callback) => StartRoutine(GetUrlTask(callback, NOTICE_URL));

    protected override void OnWake() => instance = this;

    protected override void OnDestroy()
    {
        if (instance == this) instance = null;
    }

    IEnumerator GetServerInfoTask(Action<Hashtable> callback)
    {
        LoginWidget.ShowMsg("读取热更新信息");
        yield return VLaunch.instance!.GetVersionConfig();
        LoginWidget.ShowMsg("获取服务器状态");
        yield return MyCommonRequestJson(callback, null, "verinfo?channel_id=" + VServer.GetChannelId(), mainAddress);
    }

    public IEnumerator MyCommonRequestJson(Action<Hashtable> callback, Hashtable? post, string subUrl, string address)
    {
        var url = $"{address}/{subUrl}";
        var answer = post is null ? Web.Get(url, HTTP_TIMEOUT) : Web.PostJson(url, HashtableTool.ToCompactJson(post), HTTP_TIMEOUT);
        yield return answer;
        var table = answer.Error is null ? HashtableTool.JsonToHashtable(answer.Text) : null;
        callback(table ?? new Hashtable { ["code"] = -1, ["msg"] = answer.Error });
    }

    static IEnumerator GetUrlTask(Action<string> callback, string url)
    {
        var answer = Web.Get(url, HTTP_TIMEOUT);
        yield return answer;
        callback(answer.Error is null ? answer.Text : "");
    }
}
