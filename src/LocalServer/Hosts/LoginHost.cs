using System.Collections;
using System.Net;
using System.Text;

namespace Keepfall.LocalServer;

/// <summary>The login server: questions and answers in JSON.</summary>
sealed class LoginHost : WebHost
{
    const int LongestBody = 1 << 20;
    const string Name = "本机";

    /// <summary>The page with what every player is to know.</summary>
    public const string NoticePage = "/notices";

    readonly LocalPeers peers;
    readonly Dictionary<string, Func<Hashtable, object>> pages;

    public LoginHost(LocalPeers peers, int port) : base(port)
    {
        this.peers = peers;
        pages = new()
        {
            ["/verinfo"] = Info,
            ["/user/recommonServer"] = Servers,
            ["/user/login"] = Login,
            [NoticePage] = Notices,
        };
        Start();
    }

    protected override async Task Answer(HttpListenerRequest request, HttpListenerResponse response)
    {
        if (!pages.TryGetValue(request.Url!.AbsolutePath, out var page))
        {
            response.StatusCode = 404;
            return;
        }
        if (request.ContentLength64 is < 0 or > LongestBody)
        {
            response.StatusCode = 413;
            return;
        }
        using var body = new StreamReader(request.InputStream, Encoding.UTF8);
        var text = await body.ReadToEndAsync().ConfigureAwait(false);
        var question = text.Length > 0 ? HashtableTool.JsonToHashtable(text) ?? [] : [];
        response.ContentType = "application/json";
        await response.OutputStream.WriteAsync(Encoding.UTF8.GetBytes(HashtableTool.ToCompactJson(page(question)))).ConfigureAwait(false);
    }

    Hashtable Info(Hashtable question) => new()
    {
        ["code"] = 0,
        ["data"] = new Hashtable { ["serverid"] = "1", ["servername"] = Name, ["oss_url"] = peers.StoreAddress, ["isTcp"] = 1 },
    };

    /// <summary>There is one game server, and the account has at most one player on it.</summary>
    Hashtable Servers(Hashtable question) => new()
    {
        ["code"] = 0,
        ["data"] = new[]
        {
            new Hashtable
            {
                ["id"] = 1,
                ["name"] = Name,
                ["roleid"] = peers.Accounts.Find(HashtableTool.GetVal(question, "sdkid", ""))?.Id ?? 0,
                ["open_time"] = "2026-01-01 00:00:00",
                ["role_count"] = peers.Accounts.Count,
            },
        },
    };

    static Hashtable[] Notices(Hashtable question) =>
    [
        new()
        {
            ["title"] = "欢迎来到本机服务器",
            ["content"] = "你的城堡和进度都保存在这台电脑上，不用联网也能玩。<br>祝城主墙高塔坚！",
            ["channel_ids"] = new[] { VServer.GetAppChannelId() },
            ["version"] = Device.Version,
            ["priority"] = 1,
        },
    ];

    Hashtable Login(Hashtable question)
    {
        var account = HashtableTool.GetVal(question, "sdkid", "");
        var token = HashtableTool.GetVal(question, "accessToken", "");
        if (account.Length == 0 || token.Length == 0) return new Hashtable { ["code"] = 1, ["msg"] = "请先登录账号" };
        var player = peers.Accounts.Login(account, HashtableTool.GetVal(question, "cName", ""), token);
        return new Hashtable
        {
            ["code"] = 0,
            ["userid"] = player.Id,
            ["subid"] = player.Ticket!.SubId,
            ["server"] = $"{IPAddress.Loopback}:{peers.GamePort}",
        };
    }
}
