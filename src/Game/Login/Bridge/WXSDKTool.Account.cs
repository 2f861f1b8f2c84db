/*
 * Turns the user centre's login answer into a logged-in player, and drives the deletion of an
 * account. LoginCallBack keeps the answer's data and token, then asks for a real name, shows a
 * refusal, offers to cancel a pending deletion, or completes the login. The dialogs that follow
 * can lead to LoginSuccessTask, which reads the kept data, so a successful login answer must have
 * come first. Deletion calls go through SendDeletion, which picks a callback by the answer.
 */
using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>Handles the answers of all account logins, and the deletion of an account.</summary>
public sealed partial class WXSDKTool
{
    public const string TokenKey = "myLoginToken", PhoneLoginKey = "isPhoneLogin";

    const int RealNameRequired = 1;

    /// <summary>The "data" of the last successful login answer.</summary>
    Hashtable? userSystemData;

    public void LoginCallBack(Hashtable answer)
    {
        // Cleared on failure too, so that ReceiveCode accepts the next WeChat code even if it
        // equals the last one.
        tempToken = "";
        // An answer without a code counts as failed.
        if (answer.GetVal("code", -1) != 0) return;
        var data = userSystemData = answer.GetVal<Hashtable>("data");
        ZLog.LogEvent("pre_Login", new() { ["step"] = "900008" });
        // Set before the refusal is examined, because calls that may follow, such as cancelling a
        // deletion, send this token in their header.
        VServer.current!.token = data.GetVal("token", "");
        var refusal = data.GetVal("refuse_code", 0);
        if (refusal == RealNameRequired)
        {
            // Stored already here, because RealNameTask later completes the login without storing
            // it.
            StoreLogin();
            LoginWidget.instance?.ShowRealNameRequired(AskForRealName);
            AskForRealName();
        }
        else if (refusal != 0) Ask(data.GetVal("refuse_msg", ""), "切换账号", static () => LoginWidget.instance?.ShowAccountButtons(), "退出游戏", Exit);
        else if (data.GetVal("surplus_cancel_logout", 0) is > 0 and var seconds) OfferToKeepAccount(GamePara.GetServerTime().AddSeconds(seconds));
        else
        {
            LoginSuccessTask();
            StoreLogin();
        }
    }

    public void LoginSuccessTask()
    {
        var (hub, player) = (VServer.current!, ZUserData.instance!);
        hub.uid = userSystemData.GetVal("openid", "");
        hub.played_time = userSystemData.GetVal("played_time", 0);
        hub.surplus_play_time = userSystemData.GetVal("surplus_play_time", 0);
        hub.status = userSystemData.GetVal("status", 0);
        hub.single_max_pay = userSystemData.GetVal("single_max_pay", 0);
        hub.surplus_max_pay = userSystemData.GetVal("surplus_max_pay", 0);
        player.PhoneNumber = userSystemData.GetVal("phone_number", "");
        player.isLogin = true;
        player.isSwitchAccount = false;
        hub.StartThirdHeart();
        LoginWidget.instance?.ShowEnterText();
    }

    /// <summary>Handles the answer of the real-name dialog that was opened after a refused login.</summary>
    public void RealNameTask(Hashtable answer)
    {
        if (answer.GetVal("code", -1) != 0) return;
        var data = answer.GetVal<Hashtable>("data");
        // A missing refuse_code counts as accepted. LoginSuccessTask then takes the player's
        // values from the earlier login answer, not from this one.
        if (data.GetVal("refuse_code", 0) == 0) LoginSuccessTask();
        else ZUITool.instance?.DialogOpen(data.GetVal("refuse_msg", ""), Exit, canCancel: false);
    }

    /// <summary>The identity check before a deletion.</summary>
    public void CheckID(string name, string idNumber, Action? callback) =>
        SendDeletion(UserCentreCall.CheckId, new() { ["name"] = name, ["id_num"] = idNumber }, callback);

    public void CloseAccount() => SendDeletion(UserCentreCall.CloseAccount, [], static () =>
    {
        PrivacyDialog.Instance?.Close();
        ZUserData.instance?.BackToLoginWidget();
    });

    /// <summary>Cancels a pending deletion.</summary>
    public void FindAccount() => SendDeletion(UserCentreCall.CancelClosing, [], () =>
    {
        LoginSuccessTask();
        StoreLogin();
    }, SwitchAccount);

    static void StoreLogin()
    {
        Settings.Set(PhoneLoginKey, loginOK ? 1 : 0);
        Secrets.Set(TokenKey, VServer.current!.token);
        // Earlier versions stored the token in the settings.
        Settings.Delete(TokenKey);
        Settings.Save();
    }

    static void SwitchAccount() => LoginWidget.instance?.OnClickXuanZhuan();

    static void Ask(string message, string yes, Action onYes, string no, Action onNo, bool canCancel = false) =>
        ZUITool.instance?.DialogOpen(message, onYes, onNo, canCancel, cancelBtn: true, yes, no);

    void AskForRealName() => Ask(userSystemData.GetVal("refuse_msg", ""), "去实名认证", () =>
    {
        if (ZUITool.instance?.OpenRealNameDialog(false) is { } dialog) dialog.OnClose += RealNameTask;
    }, "切换账号", SwitchAccount);

    /// <summary>
    /// The deadline is server time plus the remaining seconds, so 3600 names a moment one hour
    /// ahead. Until FindAccount succeeds, this login is neither completed nor stored.
    /// </summary>
    void OfferToKeepAccount(DateTime deadline) => Ask(
        "检测到您的账号，提交了账号注销申请，在申请撤消前或账号完全注销前，您无法再创建新的账号。\n若您不撤回注销，您的账号数据将于\n"
        + $"<color=#FF0000>{Device.OnTheWall(deadline).ToString("yy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)}</color>完全清除",
        "撤回注销", FindAccount, "取消", SwitchAccount, canCancel: true);

    /// <summary>
    /// A null callback is skipped. On failure, SucceededOrTell shows the message before the failure
    /// callback runs.
    /// </summary>
    void SendDeletion(UserCentreCall call, Hashtable body, Action? succeeded, Action? failed = null) =>
        StartRoutine(Send(call, body, false, answer => (SucceededOrTell(answer) ? succeeded : failed)?.Invoke()));
}
