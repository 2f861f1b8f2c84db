/*
 * One dialog serves two flows, and Binding picks between them at each click. The player first
 * requests a code, which starts a countdown, then confirms it with PhoneLogin or PhoneBind.
 * Requests go through Send to the user centre, and the answers return to CodeSent, LoggedIn or
 * Bound. The waiting time is kept in WXSDKTool, not in this dialog, so Load has to reset it.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Asks for a phone number and a code, to log in or, while <see cref="ZUserData.bangdingPhone"/> is set, to bind the number to the account.</summary>
public sealed class AuthCodeDialog : Component
{
    /// <summary>Gems for the first binding.</summary>
    public const int Reward = 200;

    /// <summary>The "scene" of a request for a code.</summary>
    public const int ForLogin = 0, ForBinding = 3;

    public VStatusController statusController = null!;
    public CanvasGroup uiCanvasGroup = null!;
    public InputField myPhoneNum = null!, myCode = null!;
    public Label sendMessageButText = null!, getCount = null!;

    Routine? MyWaitTask;

    static bool Binding => ZUserData.instance!.bangdingPhone;

    /// <summary>A binding must be signed with the app account of the login.</summary>
    static bool SignsAsPhone => !Binding || WXSDKTool.loginOK;

    static WXSDKTool Bridge => WXSDKTool.current!;

    public void Load()
    {
        uiCanvasGroup.FadeIn();
        Bridge.codeWaitTime = 0;
        sendMessageButText.Text = "发送";
        getCount.Text = "钻石x" + Reward;
        statusController.Apply(Binding ? "绑定手机号" : "手机号登录");
    }

    public void _OnClickSendBtn()
    {
        PlayClick();
        // The wait is checked first, so during a countdown nothing is sent, whatever the number
        // field holds.
        if (Bridge.codeWaitTime > 0) Tell($"请等待{Bridge.codeWaitTime}s后重试!");
        else if (myPhoneNum.Text.Length == 0) Tell("请输入正确手机号后重试!");
        else Send(UserCentreCall.GetVerifyCode, "scene", Binding ? ForBinding : ForLogin, CodeSent);
    }

    public void _OnClickAffirm()
    {
        PlayClick();
        if (myPhoneNum.Text.Length == 0 || myCode.Text.Length == 0) Tell("请完善信息后重试!");
        else if (Binding) Send(UserCentreCall.PhoneBind, "verify_code", myCode.Text, Bound);
        else Send(UserCentreCall.PhoneLogin, "verify_code", myCode.Text, LoggedIn);
    }

    public void _OnClickCancel()
    {
        // Must run before the flag is cleared, because PlayClick is silent once Binding is false.
        PlayClick();
        ZUserData.instance!.bangdingPhone = false;
        Object.Destroy();
    }

    static void PlayClick()
    {
        if (Binding) ZSoundTool.PlayUISound(UISoundType.关闭按钮);
    }

    static void Tell(string text) => ZUITool.instance?.ShowMessage(text);

    /// <summary>
    /// The phone number goes into each request. The key and value add what differs: the scene for a
    /// code, or the code itself.
    /// </summary>
    void Send(UserCentreCall call, string key, object value, Action<Hashtable> callback) =>
        StartRoutine(WXSDKTool.Send(call, new() { ["phone_number"] = myPhoneNum.Text, [key] = value }, SignsAsPhone, callback));

    void CodeSent(Hashtable answer)
    {
        // Without a countdown in the data this is 0, and WaitTask puts the button's text back at
        // once.
        Bridge.codeWaitTime = answer.GetVal<Hashtable>("data").GetVal("countdown", 0);
        if (WXSDKTool.SucceededOrTell(answer)) Tell("发送验证码成功!");
        // Two routines would both count down the shared time, making it run twice as fast.
        MyWaitTask?.Stop();
        MyWaitTask = StartRoutine(WaitTask());
    }

    IEnumerator WaitTask()
    {
        // A countdown of 60 shows "60s" down to "1s", one real second each, and then the button's
        // normal text.
        for (; Bridge.codeWaitTime > 0; Bridge.codeWaitTime--)
        {
            sendMessageButText.Text = Bridge.codeWaitTime + "s";
            yield return new WaitRealSeconds(1);
        }
        sendMessageButText.Text = "发送";
    }

    void LoggedIn(Hashtable answer)
    {
        ZLog.LogEvent("pre_Login", new() { ["step"] = "900007", ["login_type"] = "phone" });
        WXSDKTool.loginOK = true;
        Bridge.LoginCallBack(answer);
        // Closes the dialog through the cancel handler, which also clears the binding flag. After
        // an error it stays open for another try.
        if (WXSDKTool.SucceededOrTell(answer)) _OnClickCancel();
    }

    void Bound(Hashtable answer)
    {
        if (!WXSDKTool.SucceededOrTell(answer)) return;
        ZUserData.instance!.PhoneNumber = myPhoneNum.Text;
        // The callback uses nothing of this dialog, which is closed right after the call is made.
        // Only code 0 shows the award, marks the user as locked and hides the main screen's
        // binding button.
        ZServer.instance?.Call("LockWeskelPhone", static (code, data) =>
        {
            if (code != 0) return;
            ZUITool.instance?.OpenShowAwardWidget(data as Hashtable);
            ZUserData.instance!.GetUser()["is_weskel_lock"] = true;
            MainWidget.instance?.bindingPhoneBut?.Active = false;
        });
        _OnClickCancel();
    }
}
