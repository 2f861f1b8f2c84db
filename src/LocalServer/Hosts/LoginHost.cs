using Microsoft.AspNetCore.Http;

namespace Keepfall.LocalServer;

/// <summary>The login server: questions and answers in JSON.</summary>
sealed class LoginHost(LocalPeers peers)
{
    /// <summary>The page with what every player is to know.</summary>
    public const string NoticePage = "/notices";

    const string Name = "本机";

    public async Task Answer(HttpContext context)
    {
        var request = context.Request;
        using var body = new StreamReader(request.Body);
        var text = await body.ReadToEndAsync();
        var question = text.Length > 0 ? HashtableTool.JsonToHashtable(text) ?? [] : [];
        var address = WebHost.AddressFor(request);
        var answer = request.Path.Value switch
        {
            RemoteServer.SettingsPage => peers.ClientSettingsAt(address),
            "/verinfo" => new { code = 0, data = new { serverid = "1", servername = Name, oss_url = address + StoreHost.Root, isTcp = 1 } },
            "/user/recommonServer" => peers.Server.Transact(realm => Servers(realm.Accounts, question)),
            "/user/login" => Login(question, request.Host.Host),
            NoticePage => Notices(),
            _ => null,
        };
        if (answer is null) context.Response.StatusCode = StatusCodes.Status404NotFound;
        else await WebHost.WriteJson(context.Response, Message.ValueOf(answer)!);
    }

    /// <summary>There is one game server, and the account has at most one player on it.</summary>
    static object Servers(Accounts accounts, Hashtable question)
    {
        var account = question.GetVal("sdkid", "");
        var player = accounts.Opens(account, question.GetVal("accessToken", "")) ? accounts.PlayerOf(account) : null;
        return new
        {
            code = 0,
            data = new[] { new { id = 1, name = Name, roleid = player?.Id ?? 0, open_time = "2026-01-01 00:00:00", role_count = accounts.PlayerCount } },
        };
    }

    static object Notices() => new[]
    {
        new
        {
            title = "欢迎来到本机服务器",
            content = "你的城堡和进度都保存在这台电脑上，不用联网也能玩。<br>祝城主墙高塔坚！",
            channel_ids = new[] { VServer.GetAppChannelId() },
            version = Device.Version,
            priority = 1,
        },
    };

    object Login(Hashtable question, string host)
    {
        var token = question.GetVal("accessToken", "");
        try
        {
            var id = peers.Server.Transact(realm => realm.Accounts.LogIn(question.GetVal("sdkid", ""), token, question.GetVal("cName", "")).Id);
            return new { code = 0, userid = id, subid = peers.Server.Tickets.Issue(id, token), server = $"{host}:{peers.GamePort}" };
        }
        catch (RefusedException e)
        {
            return new { code = e.Code, msg = e.Message };
        }
    }
}
