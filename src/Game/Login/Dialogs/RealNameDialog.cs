/*
 * OnClickAffirm sends the name, number and device id to the user centre, and Take handles the
 * answer. TakeStatus stores the status in VServer, tells the player and, when the dialog was
 * opened in the game, informs the game server. OnClose then lets the opener react to the same
 * answer.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Lets the user centre verify the player's legal name and identity number.</summary>
public sealed class RealNameDialog : Component
{
    const int AuthorityError = 2, AuthorityErrorText = 161;
    const int Verified = 0;

    /// <summary>Indexed by the answer's "status".</summary>
    static readonly string[] results = ["实名认证成功", "实名认证中,请稍后重试", "实名认证失败,请稍后重试"];

    public CanvasGroup uiCanvasGroup = null!;
    public InputField myName = null!, myId = null!;

    /// <summary>Raised after each answer, but not when the player cancels.</summary>
    public event QelEvent<Hashtable>? OnClose;

    /// <summary>Opened after the login, so the result must also go to the game server.</summary>
    public bool isGame { get; private set; }

    public void Load(bool isGame)
    {
        this.isGame = isGame;
        ZLog.LogEvent("pre_Login", new() { ["step"] = "900009" });
        uiCanvasGroup.FadeIn();
    }

    public void OnClickAffirm()
    {
        if (myName.Text.Length == 0 || myId.Text.Length == 0)
        {
            ZUITool.instance?.ShowMessage("请完善信息后重试");
            return;
        }
        var body = new Hashtable { ["name"] = myName.Text, ["id_num"] = myId.Text, ["device_id"] = WXSDKTool.deviceId };
        // The stored phone login setting decides how the request is signed, the choice that
        // AuthCodeDialog makes with SignsAsPhone.
        StartRoutine(WXSDKTool.Send(UserCentreCall.RealName, body, Settings.Int(WXSDKTool.PhoneLoginKey) == 1, Take));
    }

    public void OnClickCancel() => Object.Destroy();

    void Take(Hashtable answer)
    {
        // A missing code reads as -1, so it isn't taken for the authority's error.
        if (answer.GetVal("code", -1) == AuthorityError)
        {
            ZUITool.instance?.DialogOpen(Language.Get(AuthorityErrorText));
            OnClickCancel();
        }
        else if (WXSDKTool.SucceededOrTell(answer))
        {
            TakeStatus(answer.GetVal<Hashtable>("data").GetVal("status", Verified));
            OnClickCancel();
        }
        // Also runs after a failed answer, when the dialog is still open. Handlers must check the
        // answer and can't take the event as proof of success.
        OnClose?.Invoke(answer);
    }

    void TakeStatus(int status)
    {
        var hub = VServer.current!;
        hub.status = status;
        // A status outside the table is stored but shows no message. Status 1 shows the "in
        // progress" text and stops at the next line, so the game server hears only of a verified
        // player.
        if (results.ElementAtOrDefault(status) is { } result) ZUITool.instance?.ShowMessage(result);
        if (status != Verified) return;
        ZLog.LogEvent("pre_Login", new() { ["step"] = "900010" });
        if (!isGame) return;
        ZServer.instance?.Call("SendRealName", static (code, data) =>
        {
            if (code != 0) ZUITool.instance?.DialogOpen($"{data}");
        }, hub.uid, hub.token, VServer.GetChannelId());
    }
}
