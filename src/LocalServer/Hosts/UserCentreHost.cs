using System.Net;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Keepfall.LocalServer;

/// <summary>The user centre: signed requests in JSON that log accounts in, bind phones, verify names and delete accounts.</summary>
sealed class UserCentreHost
{
    public const string Root = "/accounts";

    /// <summary>Wide, because a client knows the server's time only after its first heartbeat.</summary>
    static readonly TimeSpan clockSlack = TimeSpan.FromDays(1);

    /// <summary>Of one address. Each sign-in saves a token, and each phone code is shown to whoever runs the server.</summary>
    static readonly Limit signIns = new(60, TimeSpan.FromMinutes(10)), phoneCodes = new(5, TimeSpan.FromMinutes(10));

    readonly GameServer server;
    readonly PhoneCodes codes;
    readonly AppAccount phoneApp, defaultApp;
    readonly Dictionary<UserCentreCall, Func<Request, object>> calls;

    public UserCentreHost(GameServer server)
    {
        this.server = server;
        codes = new(server.Options);
        phoneApp = AppAccount.Of(server.Options.Key, forPhone: true);
        defaultApp = AppAccount.Of(server.Options.Key, forPhone: false);
        calls = new()
        {
            [UserCentreCall.ThirdLogin] = _ => throw new RefusedException("这个服务器无法验证第三方账号"),
            [UserCentreCall.SingleKeyLogin] = SingleKeyLogin,
            [UserCentreCall.TokenLogin] = request => LoginAnswer(request, request.Account, request.Token),
            [UserCentreCall.PhoneLogin] = request => LoginAnswer(request, request.Centre.AccountOfPhone(ProvenPhone(request, AuthCodeDialog.ForLogin))),
            [UserCentreCall.GetVerifyCode] = SendCode,
            [UserCentreCall.PhoneBind] = Plain(request => request.Centre.Bind(request.Account, ProvenPhone(request, AuthCodeDialog.ForBinding))),
            [UserCentreCall.RealName] = VerifyRealName,
            [UserCentreCall.Heartbeat] = Plain(request => Refuse.Unless(request.Account == request["openid"], "账号不符")),
            [UserCentreCall.CheckId] = Plain(CheckIdentity),
            [UserCentreCall.CloseAccount] = Plain(request => request.Centre.RequestDeletion(request.Account)),
            [UserCentreCall.CancelClosing] = Plain(request => request.Centre.CancelDeletion(request.Account)),
        };
    }

    public Task Answer(HttpContext context) => WebHost.AnswerJson(context, body =>
    {
        var http = context.Request;
        if (calls.Keys.FirstOrDefault(known => http.Path == "/" + known.Path) is not { } call) return null;
        CheckSignature(call, http.Headers, body);
        server.Transact(realm => realm.UserCentre.DeleteDue());
        return new
        {
            code = 0, msg = "",
            data = server.Transact(realm => calls[call](new(realm, body, http.Headers["QX-Token"].ToString(), context.Connection.RemoteIpAddress!))),
        };
    });

    static Func<Request, object> Plain(Action<Request> work) => request =>
    {
        work(request);
        return new Hashtable();
    };

    /// <summary>
    /// The desktop's one-key credential is the account of the player's folder: its id, ":" and its secret. "extra" may name an older account that he
    /// had here: its id, ":" and the proof that it is his.
    /// </summary>
    static object SingleKeyLogin(Request request)
    {
        if (request["single_login_token"].Split(':') is not [var account, var secret]) throw new RefusedException("账号验证失败");
        request.Realm.Accounts.LimitNew(account, request.Address);
        request.Realm.Accounts.OpenOrCreate(account, secret);
        if (request["extra"].Split(':') is [var old, var proof]) request.Realm.Accounts.TakeOver(old, proof, account);
        return LoginAnswer(request, account);
    }

    /// <summary>The local server limits neither play time nor payments, so the answer names no limits.</summary>
    static object LoginAnswer(Request request, string account, string? token = null)
    {
        var centre = request.Centre;
        if (token is null) request.Limit(signIns);
        var unverified = centre.NeedsRealName(account);
        return new
        {
            openid = account,
            token = token ?? centre.IssueToken(account),
            refuse_code = unverified ? 1 : 0,
            refuse_msg = unverified ? LoginHost.RealNameDemand : "",
            surplus_cancel_logout = centre.SecondsToDeletion(account),
            phone_number = centre.PhoneOf(account),
            status = 0,
        };
    }

    static object VerifyRealName(Request request)
    {
        request.Centre.Verify(request.Account, request["id_num"]);
        return new { status = 0, refuse_code = 0 };
    }

    /// <summary>No number is kept to compare with: the token proves whose account it is.</summary>
    static void CheckIdentity(Request request)
    {
        if (request.Centre.IsVerified(request.Account)) IdentityNumber.Check(request["id_num"]);
    }

    object SendCode(Request request)
    {
        request.Limit(phoneCodes);
        return new { countdown = codes.Send(request["phone_number"], request.Body.GetVal("scene", 0), request.Realm.Now) };
    }

    /// <summary>The phone number of the request, once its code has been redeemed.</summary>
    string ProvenPhone(Request request, int scene)
    {
        codes.Redeem(request["phone_number"], scene, request["verify_code"], request.Realm.Now);
        return request["phone_number"];
    }

    void CheckSignature(UserCentreCall call, IHeaderDictionary headers, Hashtable body)
    {
        var timestamp = headers["QX-Timestamp"].ToString();
        var named = new[] { phoneApp, defaultApp }.FirstOrDefault(app => app.Id == headers["QX-Appid"]) ?? throw new RefusedException("未知的应用");
        var expected = (call.IsDeletion ? defaultApp : named).Sign(body, timestamp);
        Refuse.Unless(CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(expected), Encoding.UTF8.GetBytes(headers["QX-Sign"].ToString())), "签名错误");
        // The server's clock may have been moved, and a client that has logged out shows the time before that.
        DateTimeOffset[] clocks = [server.Options.Time.GetUtcNow(), server.Clock.GetUtcNow(), server.Unmoved];
        Refuse.Unless(long.TryParse(timestamp, out var sent) && sent >= (clocks.Min() - clockSlack).ToUnixTimeSeconds()
            && sent <= (clocks.Max() + clockSlack).ToUnixTimeSeconds(), "请求已过期，请检查设备的时间");
    }

    sealed record Request(Realm Realm, Hashtable Body, string Token, IPAddress Address)
    {
        public UserCentre Centre => Realm.UserCentre;

        /// <summary>Refuses the call unless its token is good.</summary>
        public string Account => Centre.AccountOf(Token);

        public void Limit(Limit limit) => Realm.Server.Limits.Apply(limit, Address);

        public string this[string key] => Body.GetVal(key, "");
    }
}
