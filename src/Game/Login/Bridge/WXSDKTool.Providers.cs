using System.Collections;
using System.Text;

namespace Keepfall.Game;

/// <summary>The ways to sign in. Each gets a credential from the host and sends it to the user centre.</summary>
public sealed partial class WXSDKTool
{
    /// <summary>Values of <see cref="ZUserData.loginType"/>; the first two are also the user centre's "identity_type".</summary>
    public const int ByQQ = 1, ByWeChat = 2, ByPhone = 3;

    const int AppleIdentity = 4, WeChatCodeSeconds = 7200;
    const float TurnSeconds = .1f;

    /// <summary>The device id that the host reports; empty until then.</summary>
    public static string myDeviceID = "";

    IAppleSignIn? _appleSignInManager;

    /// <summary>The WeChat code of the present login, because the host may deliver a code twice.</summary>
    string tempToken = "";

    public bool isHaveWX { get; private set; }

    [RunTime] public bool isUVerifyInit;

    /// <summary>Seconds until the player may request another phone code.</summary>
    [RunTime] public int codeWaitTime;

    public static void UVerifyInit() => GetActivity().Call("UverifyInit");

    /// <summary>Must be called first by every login button.</summary>
    public static void BeginLogin(string name, int? loginType)
    {
        if (loginType is { } type) ZUserData.instance!.loginType = type;
        loginOK = false;
        ZLog.LogEvent("pre_Login", new() { ["step"] = "900007", ["login_type"] = name });
    }

    public void OnClickLogin()
    {
        BeginLogin("WeiXin", ByWeChat);
        if (isHaveWX) GetSdk().Call("Login");
        else ZUITool.instance?.ShowMessage("请先安装微信再使用此功能!");
    }

    public void OnClickAppleBtn()
    {
        BeginLogin("Apple", null);
        _appleSignInManager = HostApp.Current.CreateAppleSignIn();
        _appleSignInManager.LoginWithAppleId(TakeAppleCredential,
            static () => Log.Info("Quick login failed. The user has never used Sign in With Apple on your app. Go to login screen////////////////////"));
    }

    public void OnClickUVerifyLogin()
    {
        if (!isUVerifyInit)
        {
            ZUITool.instance?.ShowMessage("请确保同意用户协议以及隐私协议后再使用本功能!");
            return;
        }
        BeginLogin("UVerifyLogin", ByPhone);
        GetActivity().Call("UverifyLogin");
    }

    public void OnClickVerifyCodeBtn()
    {
        BeginLogin("VerifyCode", ByPhone);
        ZUITool.instance?.OpenAuthCodeDialog();
    }

    public void ReceiveBoolWX(string installed)
    {
        isHaveWX = installed == "true";
        LoginWidget.instance?.ShowInstalledProviders();
    }

    public void ReceiveCode(string code)
    {
        if (code == tempToken) return;
        tempToken = code;
        ThirdLogin(ByWeChat, "", code, WeChatCodeSeconds);
    }

    /// <param name="message">Token and extra data, separated by ",".</param>
    public void ReceriveUVerifyToken(string message)
    {
        var parts = message.Split(',');
        var extra = parts.ElementAtOrDefault(1) ?? "";
        SendLogin(UserCentreCall.SingleKeyLogin, new() { ["single_login_token"] = parts[0], ["single_login_type"] = 1, ["extra"] = extra });
    }

    public void ReceiveUverifyFailed(string _) => LoginWidget.instance?.UTestBtn.Object.Active = false;

    /// <summary>The host runs this before it opens its one-key login, which needs portrait orientation.</summary>
    public static IEnumerator UverifyLoginTask()
    {
        HostApp.Current.SetPortrait(true);
        yield return new WaitRealSeconds(TurnSeconds);
    }

    public void UverifyBack(string _) => StartRoutine(UverifyBackLoginTask());

    public void ReceiveAndroidID(string id)
    {
        myDeviceID = id;
        ZUITool.instance?.DialogOpen("从安卓获取的设备号是:" + id);
    }

    public void ThirdLogin(int identityType, string user, string certificate, int expiresIn, string? extra = null)
    {
        var body = new Hashtable { ["identity_type"] = identityType, ["identifier"] = user, ["certificate"] = certificate, ["credential_expire"] = expiresIn };
        if (extra is not null) body["extra"] = extra;
        SendLogin(UserCentreCall.ThirdLogin, body);
    }

    protected override void OnFrame() => _appleSignInManager?.Update();

    static IEnumerator UverifyBackLoginTask()
    {
        yield return new WaitRealSeconds(TurnSeconds);
        HostApp.Current.SetPortrait(false);
    }

    void TakeAppleCredential(AppleCredential credential)
    {
        if (credential is AppleCredential.AppleId id)
            ThirdLogin(AppleIdentity, id.User, Encoding.UTF8.GetString(id.IdentityToken ?? []), 0, Encoding.UTF8.GetString(id.AuthorizationCode ?? []));
        else Log.Info(credential is AppleCredential.Password ? "USERNAME/PASSWORD RECEIVED (iCloud?)" : "appleIdCredential  is  none /////////////////////");
    }

    /// <summary>Sends a login under a waiting mask, so that a second click can't start another one.</summary>
    void SendLogin(UserCentreCall call, Hashtable parameters)
    {
        ZUITool.instance?.OpenWaitingMask(name: call.Path);
        StartRoutine(Send(call, parameters, false, answer =>
        {
            ZUITool.instance?.CloseWaitingMask(call.Path);
            if (answer.GetVal("mycode", 0) != 0) SucceededOrTell(answer);
            LoginCallBack(answer);
        }));
    }
}
