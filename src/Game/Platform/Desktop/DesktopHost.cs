using System.Net.NetworkInformation;

namespace Keepfall.Game;

/// <summary>Answers as a phone's host app would, with what a desktop has. Calls of kits that it doesn't have get no answer.</summary>
public sealed class DesktopHost : IHostApp
{
    static readonly Dictionary<(HostClass Target, string Method), Action<object[]>> methods = new()
    {
        [(HostClass.Activity, "MyExit")] = static _ => App.Quit(),
        [(HostClass.Activity, "MyOpenURL")] = static arguments => App.OpenPage((string)arguments[0]),
        [(HostClass.Activity, "SkipSetting")] = static _ => Tell("电脑版没有申请任何系统权限"),
        [(HostClass.Activity, "UverifyLogin")] = static _ => OneKeyLogin(),
        [(HostClass.OneKeyLogin, "OnShare")] = Share,
        [(HostClass.Weskel, "Agree")] = static _ => Till.SendUnconfirmed(),
        [(HostClass.Weskel, "Pay")] = static arguments => ZUITool.instance?.Open<TillDialog>()?.Load((string)arguments[0], (string)arguments[1]),
        [(HostClass.Adverts, "AskAD")] = static _ => ZUITool.instance?.Open<AdvertDialog>(),
    };

    public float BatteryLevel => Battery.Level();

    /// <summary>A server on this machine is reachable without any network.</summary>
    public NetworkType Network => ServerIsLocal || NetworkInterface.GetIsNetworkAvailable() ? NetworkType.Local : NetworkType.None;

    static bool ServerIsLocal => Uri.TryCreate(WXSDKTool.thirdSystemUrl, UriKind.Absolute, out var address) && address.IsLoopback;

    public void Call(HostClass target, string method, object[] arguments) => methods.GetValueOrDefault((target, method))?.Invoke(arguments);

    public void OpenLink(string link) => Tell("这台电脑上没有能打开它的应用");

    public void SetPortrait(bool portrait) { }

    public IAppleSignIn CreateAppleSignIn() => new NoAppleSignIn();

    /// <summary>Where a phone shows its number, the desktop shows the account of the player's folder.</summary>
    static void OneKeyLogin()
    {
        var account = GuestAccount.Open();
        WXSDKTool.current?.ReceriveUVerifyToken($"{account.Id}:{account.Secret},{FormerAccount.Proof}");
    }

    static void Share(object[] parts)
    {
        if (Clipboard.CopyLine(string.Join(' ', parts).TrimEnd())) Tell("分享内容已复制到剪贴板");
    }

    static void Tell(string text) => ZUITool.instance?.ShowMessage(text);

    sealed class NoAppleSignIn : IAppleSignIn
    {
        Action? pending;

        public void LoginWithAppleId(Action<AppleCredential> success, Action error) => pending = error;

        public void Update() => Interlocked.Exchange(ref pending, null)?.Invoke();
    }
}
