/*
 * Gives derived tests short calls to the local user centre and the login server. Send starts the
 * bridge's request as a routine and steps the world until the answer is there, and the other calls
 * to the user centre go through it. A test by phone asks for a code and redeems it; one by
 * credential calls SignIn, then TryToEnter.
 */
using System.Collections;
using System.Collections.Concurrent;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>Base of tests in which the account bridge talks to the local user centre.</summary>
public abstract class AccountTest : LoopbackTest
{
    protected const string Phone = "13800138000";

    /// <summary>
    /// Static because the lambda handed to the base constructor can't use the instance. A code
    /// therefore outlasts its test.
    /// </summary>
    static string lastCode = "";

    /// <summary>
    /// The code is the last six characters of the text shown; a shorter text would throw.
    /// </summary>
    protected AccountTest(bool realName = false) : base(options => options with { RealName = realName, ShowPhoneCode = text => lastCode = text[^6..] })
    {
        foreach (var (key, value) in Peers.ClientSettings) Settings.Set(key, value);
        Bridge = new SceneObject("bridges").Add<WXSDKTool>();
        Analytics.Start();
        Log.Written += Keep;
    }

    protected WXSDKTool Bridge { get; }

    protected ConcurrentQueue<string> Logged { get; } = [];

    public override void Dispose()
    {
        // Log.Written is static and would otherwise go on feeding the queue of a finished test.
        Log.Written -= Keep;
        base.Dispose();
    }

    /// <summary>Gives the answer's "msg", which is empty for a success.</summary>
    protected string Refusal(UserCentreCall call, Hashtable body, string? token = null) => Send(call, body, token).GetVal("msg", "");

    protected Hashtable Send(UserCentreCall call, Hashtable body, string? token = null)
    {
        Hashtable? answer = null;
        Bridge.StartRoutine(WXSDKTool.Send(call, body, false, given => answer = given, token));
        Until(() => answer is not null, call.Path);
        return answer!;
    }

    protected Hashtable OneKey(string credential) => Send(UserCentreCall.SingleKeyLogin, new() { ["single_login_token"] = credential });

    protected void SignIn(string credential = "ann:her-secret") => Bridge.LoginCallBack(OneKey(credential));

    protected string AskForCode(int scene)
    {
        // Checked before the code is read, since after a refusal lastCode would still hold an
        // earlier one.
        Assert.Equal("", Refusal(UserCentreCall.GetVerifyCode, new() { ["phone_number"] = Phone, ["scene"] = scene }));
        return lastCode;
    }

    protected string Redeem(UserCentreCall call, string code) => Refusal(call, new() { ["phone_number"] = Phone, ["verify_code"] = code });

    /// <summary>The login server's code for the account that signed in last.</summary>
    protected int TryToEnter()
    {
        var login = new QelRequest("login");
        Hub.ConnectMain(login.Complate);
        return Wait(login).Code;
    }

    void Keep(string text, string stack, LogKind kind) => Logged.Enqueue(text);
}
