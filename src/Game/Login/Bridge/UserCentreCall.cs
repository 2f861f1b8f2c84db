namespace Keepfall.Game;

/// <summary>An endpoint of the user centre, and what a request to it needs.</summary>
/// <param name="TimeoutToast">The message when no answer comes.</param>
public sealed record UserCentreCall(string Path, string? TimeoutToast)
{
    public static readonly UserCentreCall ThirdLogin = new("api/usersys/thirdLogin", "调用用户系统登录结果超时") { IsLogin = true };
    public static readonly UserCentreCall SingleKeyLogin = new("api/usersys/singleKeyLogin", "调用用户系统一键登录结果超时") { IsLogin = true };
    public static readonly UserCentreCall TokenLogin = new("api/usersys/tokenLogin", "调用用户系统自动登录结果超时") { IsLogin = true, WithToken = true };
    public static readonly UserCentreCall PhoneLogin = new("api/usersys/phoneLogin", "调用用户系统手机验证码登录结果超时") { IsLogin = true };
    public static readonly UserCentreCall PhoneBind = new("api/usersys/phoneBind", PhoneLogin.TimeoutToast) { WithToken = true };
    public static readonly UserCentreCall GetVerifyCode = new("api/usersys/getVerifyCode", "调用用户系统发送手机验证码结果超时");
    public static readonly UserCentreCall RealName = new("api/antiAddiction/verify", "调用用户系统实名认证结果超时") { WithToken = true };
    public static readonly UserCentreCall Heartbeat = new("api/report/heartbeat", "调用用户系统心跳结果超时") { WithToken = true };
    public static readonly UserCentreCall CheckId = Deletion("api/usersys/check_idnum");
    public static readonly UserCentreCall CloseAccount = Deletion("api/usersys/account_logout");
    public static readonly UserCentreCall CancelClosing = Deletion("api/usersys/cancel_logout");

    /// <summary>The body carries the device's "common_params".</summary>
    public bool IsLogin { get; private init; }

    public bool WithToken { get; private init; }

    /// <summary>The service expects these calls to name the phone app account in their header, but to be signed by the other one.</summary>
    public bool IsDeletion { get; private init; }

    static UserCentreCall Deletion(string path) => new(path, null) { WithToken = true, IsDeletion = true };
}
