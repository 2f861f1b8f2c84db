/*
 * Answers the questions a client asks before it plays: settings, version, server list, login and
 * notices. Answer picks the method by path and runs inside WebHost.AnswerJson, which reads the
 * body, turns a RefusedException into a code and message, and null into 404. Whatever needs
 * accounts runs in a transaction on the realm. A login removes due accounts, admits the player,
 * then issues a ticket for the game server.
 */
using System.Net;
using Microsoft.AspNetCore.Http;

namespace Keepfall.LocalServer;

/// <summary>The login server: questions and answers in JSON.</summary>
sealed class LoginHost(LocalPeers peers)
{
    /// <summary>The path of the announcements that clients show after the login.</summary>
    public const string NoticePage = "/notices";

    public const string RealNameDemand = "这个服务器要求先完成实名认证";

    const string Name = "本机";
    /// <summary>
    /// Sent as the "code" of a refusal, so that it can be told from one without a code of its own.
    /// </summary>
    const int NeedsRealName = 4, Notice = 5;

    public Task Answer(HttpContext context) => WebHost.AnswerJson(context, question =>
    {
        var request = context.Request;
        return request.Path.Value switch
        {
            RemoteServer.SettingsPage => peers.Told.Tell(),
            "/verinfo" => VersionInfo(request),
            "/user/recommonServer" => peers.Server.Transact(realm => Servers(realm, question)),
            "/user/login" => Login(question, request),
            NoticePage => Notices(),
            _ => null,
        };
    });

    /// <summary>The account that the question proves, or null. Typed test accounts need no proof, and are kept apart from all others.</summary>
    static string? AccountIn(Realm realm, Hashtable question)
    {
        var (account, token) = (question.GetVal("sdkid", ""), question.GetVal("accessToken", ""));
        // With Development on, the test token and "sdkid" 7 give "test:7". With it off, that token
        // has to pass Opens like any other.
        if (token == VServer.TestToken && realm.Server.Options.Development) return "test:" + account;
        return realm.Accounts.Opens(account, token) ? account : null;
    }

    /// <summary>There is one game server, and the account has at most one player on it.</summary>
    static object Servers(Realm realm, Hashtable question)
    {
        // An unproven account isn't refused here: it gets the same list as one without a player,
        // with roleid 0 and an empty name.
        var player = AccountIn(realm, question) is { } account ? realm.Accounts.PlayerOf(account) : null;
        var server = new
        {
            id = 1,
            name = Name,
            roleid = player?.Get<Heroes>().Played ?? 0,
            player_name = player?.Name ?? "",
            open_time = "2026-01-01 00:00:00",
            role_count = realm.Accounts.PlayerCount,
        };
        return new { code = 0, data = new[] { server } };
    }

    /// <summary>
    /// Returns the player's id or throws. Enter comes last, so a refused account never reaches it.
    /// </summary>
    static int Admit(Realm realm, Hashtable question, IPAddress address)
    {
        var account = AccountIn(realm, question) ?? throw new RefusedException("账号验证失败");
        realm.Accounts.LimitNew(account, address);
        if (realm.UserCentre.NeedsRealName(account)) throw new RefusedException(RealNameDemand, NeedsRealName);
        // Above zero while a requested deletion is still pending.
        if (realm.UserCentre.SecondsToDeletion(account) > 0) throw new RefusedException("这个账号正在注销", Notice);
        return realm.Accounts.Enter(account, question.GetVal("cName", "")).Id;
    }

    static object Notices() => new[]
    {
        new
        {
            title = "欢迎来到本机服务器",
            content = """
                你的城堡和进度都保存在这台电脑上，不用联网也能玩。
                
                <color=#B5541C>第一次对战</color>
                英雄会自己射箭。能量够了就按数字键或点击卡牌放技能，拖动可以瞄准。
                按 A、D 走动，按 W 跳起来躲箭，按 S 跳下平台。
                打光对手的血条得一颗星，他的星打完你就赢了。
                打完会得到宝箱。用钥匙打开它，碎片攒够就能合成新的技能和组件。
                
                祝城主墙高塔坚！
                """.ReplaceLineEndings("<br>"),
            channel_ids = new[] { VServer.GetAppChannelId() },
            version = Device.Version,
            priority = 1,
        },
    };

    object VersionInfo(HttpRequest request)
    {
        var query = request.Query;
        // The signature covers exactly this text, in this order: channel 3 at time 100 gives
        // "channelId=3&time=100".
        Refuse.Unless(query["sign"] == MainServer.GetSign($"channelId={query["channelId"]}&time={query["time"]}", peers.Options.Key), "签名错误");
        return new { code = 0, data = new { serverid = "1", servername = Name, oss_url = WebHost.AddressFor(request) + StoreHost.Root } };
    }

    object Login(Hashtable question, HttpRequest request)
    {
        // Runs first, in its own transaction, so that Admit no longer meets accounts whose time is
        // up.
        peers.Server.Transact(realm => realm.UserCentre.DeleteDue());
        var id = peers.Server.Transact(realm => Admit(realm, question, request.HttpContext.Connection.RemoteIpAddress!));
        return new
        {
            code = 0, userid = id, subid = peers.Server.Tickets.Issue(id, question.GetVal("accessToken", "")),
            server = $"{request.Host.Host}:{peers.GamePort}",
        };
    }
}
