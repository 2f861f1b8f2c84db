using System.Collections;

namespace Keepfall.Game;

/// <summary>The client of the login server, an HTTP service with JSON answers.</summary>
public sealed partial class MainServer : Component
{
    /// <summary>The stored setting that overrides <see cref="server"/>.</summary>
    public const string SERVER_TYPE_KEY = "server_type_key";

    const float HTTP_TIMEOUT = 10;

    static readonly ServerType[] listedServers =
        [ServerType.预发布服, ServerType.正式服, ServerType.IOS提审服, ServerType.内网服甲, ServerType.外网测试服, ServerType.内网服乙, ServerType.性能服];

    /// <summary>The game connection uses TCP. The login server decides.</summary>
    public static bool USE_TCP;

    /// <summary>Where the content server's files are.</summary>
    public static string GM_CONFIG_URL = "";

    /// <summary>The login server in use.</summary>
    public ServerType server;
    public string mainAddress = "";

    /// <summary>
    /// The full form of an address that a server sent: one that begins with a slash lies on the login server, however this client reaches it.
    /// </summary>
    public static string AddressOf(string url) => url.StartsWith('/') ? instance?.mainAddress + url : url;

    /// <summary>Keeps the developers' list of login servers from changing <see cref="server"/>.</summary>
    public bool lockServer;

    /// <summary>Logs every request's address and every answer.</summary>
    public bool debug;

    /// <summary>The address of the notices for all players.</summary>
    public static string NOTICE_URL = "";

    /// <summary>The game server that the login server recommends.</summary>
    public string serverId = "";
    public string serverName = "";

    /// <summary>All game servers, with this account's player on each.</summary>
    public List<Hashtable> serverList = [];

    public static MainServer? instance { get; private set; }

    /// <summary>The secret shared with the servers. It must come from the settings, never from the code.</summary>
    public static string SERVER_KEY => Settings.Text("server_key");

    /// <summary>The addresses of the login servers by label. A setting such as "login_address_正式服" replaces the common address.</summary>
    public static OrderedDictionary<string, string> mainServers =>
        new(listedServers.Select(type => KeyValuePair.Create($"{type}", Settings.Text($"login_address_{type}", Settings.Text("login_address")))));

    public static string GetSign(string text) => GetSign(text, SERVER_KEY);

    public static string GetSign(string text, string key) => $"{text}&{key}".GetMD5();

    /// <summary>Downloads the version file and the state of the servers.</summary>
    public void GetServerInfo(Action<Hashtable> callback, bool showMask = false) => StartRoutine(GetServerInfoTask(callback, showMask));

    /// <summary>Downloads the game servers, with this account's player on each.</summary>
    public void GetServerList(Action<Hashtable> callback) => PostLogin(callback, "user/recommonServer");

    /// <summary>Logs the account in. The answer has "code", and the reason of a failure as "msg".</summary>
    public void LoginWithToken(Action<Hashtable> callback) => PostLogin(callback, "user/login");

    /// <summary>Downloads a text from the content server. It is empty after a failure.</summary>
    public void GetActivity(Action<string> callback, string name) => StartRoutine(GetUrlTask(callback, $"{GM_CONFIG_URL}config/{name}"));

    /// <summary>Downloads the notices. The text is empty if there are none.</summary>
    public void GetNotice(Action<string> callback) => StartRoutine(GetUrlTask(callback, NOTICE_URL));

    /// <summary>Adds the content server's banned words to those of the configuration.</summary>
    public void AddPBWords() =>
        StartRoutine(GetUrlTask(static text => PBTool.pbs.UnionWith(text.Split('|', StringSplitOptions.RemoveEmptyEntries)), GM_CONFIG_URL + "words"));

    /// <summary>Sends a POST request with the table, or a GET request without one. After a failure the answer has "code" -1 and "msg".</summary>
    public IEnumerator MyCommonRequestJson(Action<Hashtable> callback, Hashtable? post, string subUrl, string address)
    {
        var url = $"{address}/{subUrl}";
        // The body has the access token and stays out of the log.
        if (debug) Log.Info($"[http json]\nrequest {(post is null ? "get" : "POST")}:{url}");
        var answer = post is null ? Web.Get(url, HTTP_TIMEOUT) : Web.PostJson(url, HashtableTool.ToCompactJson(post), HTTP_TIMEOUT);
        yield return answer;
        if (debug) Log.Info(answer.Error is null ? $"[http json]\nresponse text:{answer.Text}\n" : "[http json]\nresponse code:" + answer.Error);
        var table = answer.Error is null ? HashtableTool.JsonToHashtable(answer.Text) : null;
        callback(table ?? new Hashtable { ["code"] = -1, ["msg"] = answer.Error });
    }

    protected override void OnWake()
    {
        if (Settings.Text(SERVER_TYPE_KEY) is { Length: > 0 } name)
        {
            Log.Info("检测到覆盖的server:" + name);
            if (Enum.GetNames<ServerType>().Contains(name)) server = Enum.Parse<ServerType>(name);
            else Log.Error("错误的配置:" + name);
        }
        if (Settings.Has("oss_address")) GM_CONFIG_URL = Settings.Text("oss_address") + "/";
        instance = this;
    }

    protected override void OnDestroy()
    {
        if (instance == this) instance = null;
    }

    void PostLogin(Action<Hashtable> callback, string subUrl) =>
        StartRoutine(MyCommonRequestJson(callback, VServer.current!.GetLoginPara(), subUrl, mainAddress));

    IEnumerator GetServerInfoTask(Action<Hashtable> callback, bool showMask)
    {
        const string Mask = "MainServer.GetServerInfoTask";
        LoginWidget.ShowMsg("读取热更新信息");
        // The mask opens after this step, because it would cover the dialog for a retry.
        yield return VLaunch.instance!.GetVersionConfig();
        if (showMask) ZUITool.instance?.OpenWaitingMask(name: Mask);
        LoginWidget.ShowMsg("获取服务器状态");
        var (channel, time) = (ZudaSDKTool.GetChannelId(), GamePara.TimeToTimeStamp(Device.Now));
        yield return MyCommonRequestJson(answer =>
        {
            USE_TCP = answer.GetVal<Hashtable>("data").GetVal("isTcp", 0) == 1;
            if (showMask) ZUITool.instance?.CloseWaitingMask(Mask);
            callback(answer);
        }, null, $"verinfo?time={time}&sign={GetSign($"channelId={channel}&time={time}")}&channelId={channel}", mainAddress);
    }

    static IEnumerator GetUrlTask(Action<string> callback, string url)
    {
        var answer = Web.Get(url, HTTP_TIMEOUT);
        yield return answer;
        callback(answer.Error is null ? answer.Text : "");
    }
}
