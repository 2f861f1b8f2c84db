using System.Collections;
using System.Net;
using System.Text;

namespace Keepfall.LocalServer;

/// <summary>The login server: questions and answers in JSON.</summary>
sealed class LoginHost : WebHost
{
    const int LongestBody = 1 << 20;

    readonly LocalPeers peers;
    readonly Dictionary<string, Func<Hashtable, Hashtable>> pages;

    public LoginHost(LocalPeers peers, int port) : base(port)
    {
        this.peers = peers;
        pages = new() { ["/user/login"] = Login };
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
        var question = HashtableTool.JsonToHashtable(await body.ReadToEndAsync().ConfigureAwait(false)) ?? [];
        response.ContentType = "application/json";
        await response.OutputStream.WriteAsync(Encoding.UTF8.GetBytes(HashtableTool.ToCompactJson(page(question)))).ConfigureAwait(false);
    }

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
